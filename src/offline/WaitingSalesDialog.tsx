import { useEffect, useState } from 'react';
import { formatDate } from '#core/dates.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { outboxOwn, type PendingSale } from '#offline/browserDb.ts';
import { useOnline } from '#offline/connectivity.tsx';
import { offlineOrderNo } from '#offline/queueSale.ts';
import { Button } from '#ui/Button.tsx';
import { Modal } from '#ui/Modal.tsx';

const TEXTS = {
  id: {
    judul: 'Penjualan belum terkirim',
    aman: 'Penjualan ini tersimpan di perangkat ini dan terkirim sendiri saat internet kembali. Jangan hapus aplikasi atau data browser sebelum daftar ini kosong.',
    menunggu: 'Menunggu internet',
    mengirim: 'Sedang dikirim',
    gagal: 'Belum berhasil: {alasan}',
    dicobaLagi:
      'Yang belum berhasil dicoba lagi otomatis. Kalau alasannya tetap sama, perbaiki penyebabnya atau hubungi bantuan dengan nomor penjualannya.',
    akunLain:
      '{n} penjualan dicatat dengan akun atau outlet lain. Masuk lagi dengan akun dan outlet itu untuk mengirimnya.',
    kirim: 'Kirim sekarang',
    tanpaInternet: 'Sambungkan internet untuk mengirim',
  },
  en: {
    judul: 'Sales not sent yet',
    aman: "These sales are kept on this device and are sent on their own when the internet returns. Don't remove the app or the browser's data before this list is empty.",
    menunggu: 'Waiting for internet',
    mengirim: 'Sending',
    gagal: 'Not sent yet: {alasan}',
    dicobaLagi:
      'Sales that failed are tried again automatically. If the reason stays the same, fix its cause or contact support with the sale number.',
    akunLain:
      '{n} sales were made with another account or outlet. Sign in with that account and outlet to send them.',
    kirim: 'Send now',
    tanpaInternet: 'Connect to the internet to send',
  },
} satisfies TextDictionary;

interface WaitingSalesDialogProps {
  /** Every waiting sale of the device, other accounts' included. */
  count: number;
  isSending: boolean;
  onSend: () => unknown;
  onClose: () => void;
}

/** What waits, why, and what the shop can do about it. */
export function WaitingSalesDialog({ count, isSending, onSend, onClose }: WaitingSalesDialogProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const online = useOnline();
  const [sales, setSales] = useState<PendingSale[]>();

  // biome-ignore lint/correctness/useExhaustiveDependencies: each change of the queue is read anew
  useEffect(() => {
    void outboxOwn().then(setSales);
  }, [count, isSending]);

  const state = (sale: PendingSale) => {
    if (sale.status === 'syncing' && isSending) return t('mengirim');
    return sale.error ? t('gagal', { alasan: sale.error }) : t('menunggu');
  };
  const others = sales ? count - sales.length : 0;

  return (
    <Modal
      isOpen
      onClose={onClose}
      title={t('judul')}
      footer={
        sales?.length ? (
          <Button look="primary" className="w-full" busy={isSending} disabled={!online} onClick={onSend}>
            {online ? t('kirim') : t('tanpaInternet')}
          </Button>
        ) : undefined
      }
    >
      <div className="space-y-4 text-body text-ink-soft">
        <p>{t('aman')}</p>
        {others > 0 && (
          <p className="rounded-control bg-warning-soft p-3 text-warning">{t('akunLain', { n: others })}</p>
        )}
        <ul className="divide-y divide-line">
          {sales?.map((sale) => (
            <li key={sale.id} className="flex items-start justify-between gap-3 py-3">
              <div className="min-w-0">
                <p className="font-semibold text-ink">{sale.orderNo || offlineOrderNo(sale.id)}</p>
                <p className="text-small text-ink-faint">
                  {formatDate(new Date(sale.createdAt), lang, 'dateTime')}
                </p>
                <p className={sale.error ? 'text-small text-danger' : 'text-small'}>{state(sale)}</p>
              </div>
              <p className="shrink-0 font-semibold text-ink tabular-nums">{formatRupiah(sale.total)}</p>
            </li>
          ))}
        </ul>
        {sales?.some((sale) => sale.error) && <p className="text-small">{t('dicobaLagi')}</p>}
      </div>
    </Modal>
  );
}
