export type PayoutStatus = 'pending' | 'processing' | 'completed' | 'rejected';

/** A seller asks for money that the marketplace holds for it. */
export interface MarketplaceWithdrawal {
  id: string;
  /** The store's name. */
  seller: string;
  /** Rupiah. */
  amount: number;
  bankName?: string;
  accountNo?: string;
  accountName?: string;
  note?: string;
  /** The picture of the transfer. */
  proofUrl?: string;
  status: PayoutStatus;
  requestedAt: string;
  processedAt?: string;
}

export type PayoutStats = Partial<
  Record<`${'pending' | 'processing' | 'completed'}${'Total' | 'Count'}`, number>
>;

export const PAYOUTS_KEY = ['mart-payouts'];
