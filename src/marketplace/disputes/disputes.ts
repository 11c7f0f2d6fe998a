export type DisputeStatus =
  'open' | 'investigating' | 'awaiting_return' | 'return_shipped' | 'resolved' | 'rejected';

/** A buyer's complaint about an order; its money is held until it is decided. */
export interface MarketplaceDispute {
  id: string;
  orderCode: string;
  buyer: string;
  seller: string;
  reason: string;
  description: string;
  status: DisputeStatus;
  /** The decision in words, or a note on the way to it. */
  resolution?: string;
  /** Rupiah. */
  refundAmount?: number;
  /** The picture of the transfer to the buyer. */
  refundProofUrl?: string;
  refundedAt?: string;
  returnCourier?: string;
  returnTracking?: string;
  createdAt: string;
}

export type DisputeStats = Partial<Record<'total' | 'open' | 'investigating' | 'resolved', number>>;

export type DisputeDecision = 'refund_full' | 'refund_partial' | 'return' | 'reject';

export type DisputeChange = { resolution: string } & (
  | { status: 'investigating' }
  | { decision: DisputeDecision; refundAmount?: number }
);

export const DISPUTES_KEY = ['mart-disputes'];

export const isDecided = ({ status }: MarketplaceDispute): boolean =>
  status === 'resolved' || status === 'rejected';

/** What a complaint can come to, in the words of the screen. */
export const DISPUTE_DECISIONS: { value: DisputeDecision; title: string; description: string }[] = [
  {
    value: 'refund_full',
    title: 'Refund penuh',
    description: 'Seluruh harga produk dikembalikan ke pembeli',
  },
  { value: 'refund_partial', title: 'Refund sebagian', description: 'Sebagian harga produk dikembalikan' },
  {
    value: 'return',
    title: 'Minta retur barang',
    description: 'Pembeli kirim balik barang, dana tetap ditahan',
  },
  { value: 'reject', title: 'Tolak komplain', description: 'Dana penjual dilepas kembali' },
];

/** What the complaint can still come to: the goods are asked back only once. */
export const decisionsFor = ({ status }: MarketplaceDispute) =>
  DISPUTE_DECISIONS.filter(({ value }) => value !== 'return' || ['open', 'investigating'].includes(status));
