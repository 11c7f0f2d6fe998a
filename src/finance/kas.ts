import { apiFetch } from '#core/api.ts';

/** A place where the store's money is: a till, a bank account, an e-wallet. */
export interface KasAccount {
  id: string;
  name: string;
  /** "tunai" is a cash drawer. */
  type: 'tunai' | 'bank' | 'ewallet';
  status: 'active' | 'inactive';
  bankName?: string | null;
  accountNo?: string | null;
  accountHolder?: string | null;
}

export const kasApi = {
  list: () => apiFetch<KasAccount[]>('/kas'),
};
