import { apiFetch, apiSend } from '#core/api.ts';

/** A place where the store keeps money: a till, a bank account or an e-wallet. */
export interface KasAccount {
  id: string;
  storeId: string;
  name: string;
  type: 'tunai' | 'bank' | 'ewallet';
  balance: number;
  /** The bank's or the e-wallet's name. */
  bankName?: string | null;
  accountNo?: string | null;
  accountHolder?: string | null;
  status: 'active' | 'inactive';
  /** Receives what names no account. */
  isDefault?: boolean;
}

type KasDetails = Pick<KasAccount, 'name' | 'type' | 'bankName' | 'accountNo' | 'accountHolder'>;

export const kasApi = {
  list: () => apiFetch<KasAccount[]>('/kas'),
  create: (account: KasDetails & { initBalance?: number; isDefault?: boolean }) =>
    apiSend<KasAccount>('POST', '/kas', account),
  /** The balance changes only through movements. */
  update: (id: string, account: KasDetails & Pick<KasAccount, 'status' | 'isDefault'>) =>
    apiSend('PUT', `/kas/${encodeURIComponent(id)}`, account),
  remove: (id: string) => apiSend('DELETE', `/kas/${encodeURIComponent(id)}`),
};
