import { apiFetch, apiRemove, apiSend, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type { PlatformBankAccount, ServiceCreditTopup } from '#ppob/serviceCredit.ts';

/** An account of the platform that stores transfer to; only an active one is offered to them. */
export interface DeskBankAccount extends PlatformBankAccount {
  isActive: boolean;
}

export type BankAccountInput = Omit<PlatformBankAccount, 'id'>;

/** With the store that asks for the tokens. */
export interface ManualTopup extends ServiceCreditTopup {
  storeName: string;
  createdAt: string;
}

export const BANK_ACCOUNTS_KEY = ['platform-bank-accounts'];
export const MANUAL_TOPUPS_KEY = ['platform-manual-topups'];

const BANKS = '/platform/bank-accounts';
const TOPUPS = '/platform/manual-topups';

/** Takes only what changes. */
const updateBank = (id: string, change: Partial<Omit<DeskBankAccount, 'id'>>) =>
  apiSend('PATCH', recordPath(BANKS, id), change);

export const platformManualTopupApi = {
  listBanks: () => apiFetch<DeskBankAccount[]>(BANKS),
  createBank: (account: BankAccountInput) =>
    sendOnce<DeskBankAccount>('POST', BANKS, account, BANKS, ({ id }) => updateBank(id, account)),
  updateBank,
  deleteBank: (id: string) => apiRemove(recordPath(BANKS, id)),
  list: (status = 'pending') => apiFetch<ManualTopup[]>(TOPUPS + qs({ status })),
  confirm: (id: string) => sendOnce('POST', `${recordPath(TOPUPS, id)}/confirm`, {}),
  reject: (id: string, reason: string) => sendOnce('POST', `${recordPath(TOPUPS, id)}/reject`, { reason }),
};
