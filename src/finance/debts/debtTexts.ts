import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: {
    hutang: 'Hutang',
    piutang: 'Piutang',
    customer: 'Pelanggan',
    supplier: 'Supplier',
    total: 'Total',
    terbayar: 'Terbayar',
    sisa: 'Sisa',
    tanggal: 'Tanggal',
    jatuhTempo: 'Jatuh Tempo',
    persenTerbayar: '{pct}% terbayar',
    bayar_hutang: 'Bayar',
    bayar_piutang: 'Terima Pembayaran',
  },
  en: {
    hutang: 'Payables',
    piutang: 'Receivables',
    customer: 'Customer',
    terbayar: 'Paid',
    sisa: 'Remaining',
    tanggal: 'Date',
    jatuhTempo: 'Due Date',
    persenTerbayar: '{pct}% paid',
    bayar_hutang: 'Pay',
    bayar_piutang: 'Receive Payment',
  },
} satisfies TextDictionary;

/** What the list, the detail and the payment of a debt call the same things. */
export const useDebtTexts = () => useT(TEXTS);

/** The kind of party in the shop's words; one that has none here reads as the backend calls it. */
export function partyText(t: ReturnType<typeof useDebtTexts>, entityType: string): string {
  if (entityType === 'customer' || entityType === 'supplier') return t(entityType);
  return entityType === 'other' ? '' : entityType;
}
