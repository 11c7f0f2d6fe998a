import { useRef, useState } from 'react';
import { csvFile } from '#core/csv.ts';
import { todayLocal } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, type Translate, useT } from '#core/lang.tsx';
import { type OrderRecord, paymentLabel } from '#sales/orders.ts';
import { downloadFile } from '#ui/downloadFile.ts';
import { toast } from '#ui/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    noTrx: 'No. TRX',
    waktu: 'Waktu',
    subtotal: 'Subtotal',
    diskon: 'Diskon',
    pajak: 'Pajak',
    total: 'Total',
    pembayaran: 'Pembayaran',
    status: 'Status',
    st_completed: 'Selesai',
    st_voided: 'Batal',
    st_refunded: 'Refund',
    tidakAdaEkspor: 'Tidak ada data untuk diunduh',
    trxDiekspor: '{n} transaksi diunduh',
    gagalEkspor: 'Gagal mengunduh data',
  },
  en: {
    noTrx: 'TRX No.',
    waktu: 'Time',
    diskon: 'Discount',
    pajak: 'Tax',
    pembayaran: 'Payment',
    st_completed: 'Done',
    st_voided: 'Void',
    tidakAdaEkspor: 'No data to download',
    trxDiekspor: '{n} transactions downloaded',
    gagalEkspor: 'Failed to download data',
  },
} satisfies TextDictionary;

const HEADS = ['noTrx', 'waktu', 'subtotal', 'diskon', 'pajak', 'total', 'pembayaran', 'status'] as const;

function rowOf(order: OrderRecord, t: Translate<keyof typeof TEXTS.id>): unknown[] {
  const known = Object.hasOwn(TEXTS.id, `st_${order.status}`);
  return [
    order.code,
    new Date(order.createdAt).toLocaleString('id-ID'),
    ...[order.subtotal, order.discountAmount, order.taxAmount, order.total].map(Number),
    paymentLabel(order).label,
    known ? t(`st_${order.status}`) : order.status,
  ];
}

/** Puts sales into a file for a spreadsheet, one download at a time. */
export function useOrdersDownload(readAll: () => Promise<OrderRecord[]>) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [isRunning, setRunning] = useState(false);
  const running = useRef(false);

  async function start() {
    if (running.current) return;
    running.current = true;
    setRunning(true);
    try {
      const orders = await readAll();
      if (orders.length === 0) {
        toast.info(t('tidakAdaEkspor'));
      } else {
        const rows = [HEADS.map((head) => t(head)), ...orders.map((order) => rowOf(order, t))];
        downloadFile(`transaksi-${todayLocal()}.csv`, csvFile(rows));
        toast.success(t('trxDiekspor', { n: formatNumber(orders.length) }));
      }
    } catch (failure) {
      toast.error(failureText(failure, t('gagalEkspor')));
    }
    running.current = false;
    setRunning(false);
  }
  return { isRunning, start };
}
