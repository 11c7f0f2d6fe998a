import { useQuery } from '@tanstack/react-query';
import { formatDate } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import {
  formatReturned,
  PURCHASE_RETURNS_KEY,
  type PurchaseReturn,
  purchaseNameOf,
  purchaseReturnsApi,
} from '#purchasing/purchaseReturns.ts';
import { SettlementBadge } from '#purchasing/SettlementBadge.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { DetailCard, DetailPanel, DetailRow } from '#ui/overlays/DetailPanel.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    judul: 'Detail Retur Pembelian',
    gagal: 'Gagal memuat data retur pembelian',
    totalRetur: 'Total retur',
    po: 'Pembelian',
    supplier: 'Supplier',
    outlet: 'Outlet',
    pembuat: 'Dibuat oleh',
    penyelesaian: 'Penyelesaian',
    alasan: 'Alasan',
    tanpaAlasan: 'Tidak diisi',
    barang: 'Barang yang diretur',
    pajak: 'Pajak',
  },
  en: {
    judul: 'Purchase Return Detail',
    gagal: 'Failed to load purchase return data',
    totalRetur: 'Return total',
    po: 'Purchase',
    pembuat: 'Created by',
    penyelesaian: 'Settlement',
    alasan: 'Reason',
    tanpaAlasan: 'Not provided',
    barang: 'Returned items',
    pajak: 'Tax',
  },
} satisfies TextDictionary;

interface PurchaseReturnDetailProps {
  id: string;
  row?: PurchaseReturn;
  onClose: () => void;
}

/** One return with its goods. */
export function PurchaseReturnDetail({ id, row, onClose }: PurchaseReturnDetailProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const failureText = useFailureText();
  const query = useQuery({
    queryKey: [...PURCHASE_RETURNS_KEY, 'detail', id],
    queryFn: () => purchaseReturnsApi.get(id),
    enabled: !row,
  });
  const found = row ?? query.data;

  function content() {
    if (query.isError && !found)
      return (
        <ErrorState message={failureText(query.error, t('gagal'))} onRetry={() => void query.refetch()} />
      );
    if (!found) return <LoadingState rows={4} />;
    const { purchaseOrder, reason, items, taxAmount } = found;
    return (
      <>
        <DetailCard>
          <p className="text-small text-ink-soft">{t('totalRetur')}</p>
          <p className="numeric text-hero text-danger">{formatReturned(found.total)}</p>
          <DetailRow label={t('po')}>{purchaseNameOf(found)}</DetailRow>
          <DetailRow label={t('supplier')}>{purchaseOrder?.supplier?.name || '–'}</DetailRow>
          <DetailRow label={t('outlet')}>{found.outlet?.name || '–'}</DetailRow>
          <DetailRow label={t('pembuat')}>{found.createdBy?.name || '–'}</DetailRow>
          <DetailRow label={t('penyelesaian')}>
            <SettlementBadge settlement={found.settlement} />
          </DetailRow>
          <DetailRow label={t('alasan')}>
            {reason || <span className="text-ink-faint">{t('tanpaAlasan')}</span>}
          </DetailRow>
        </DetailCard>
        <DetailCard title={t('barang')}>
          {items.map(({ purchaseOrderItemId, name, qty, costPrice, subtotal }) => (
            <DetailRow
              key={purchaseOrderItemId}
              label={
                <>
                  <span className="block text-ink">{name}</span>
                  <span className="numeric text-small">
                    {formatNumber(qty)} × {formatReturned(costPrice)}
                  </span>
                </>
              }
            >
              {formatReturned(subtotal)}
            </DetailRow>
          ))}
          <DetailRow label={t('pajak')}>{taxAmount > 0 && formatReturned(taxAmount)}</DetailRow>
        </DetailCard>
      </>
    );
  }

  return (
    <DetailPanel
      isOpen
      onClose={onClose}
      title={found?.code ?? t('judul')}
      subtitle={found && formatDate(found.createdAt, lang, 'dateTime')}
    >
      {content()}
    </DetailPanel>
  );
}
