import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { ProductStatus } from '#ppob/catalog/ppobCatalog.ts';
import { ConfirmDialog } from '#ui/overlays/ConfirmDialog.tsx';

const TEXTS = {
  id: {
    active: 'Aktifkan {n}',
    inactive: 'Nonaktifkan {n}',
    activeTanya:
      'Aktifkan {n} produk yang sedang tampil? Produk aktif langsung bisa dijual toko yang mengaktifkannya.',
    inactiveTanya:
      'Nonaktifkan {n} produk yang sedang tampil? Produk nonaktif tak bisa dijual sampai diaktifkan lagi.',
  },
  en: {},
} satisfies TextDictionary;

interface BulkStatusDialogProps {
  status: ProductStatus;
  count: number;
  onConfirm: () => void;
  onClose: () => void;
}

/** Asks before many products are switched on or off at once. */
export function BulkStatusDialog({ status, count, onConfirm, onClose }: BulkStatusDialogProps) {
  const t = useT(TEXTS);
  const n = formatNumber(count);
  return (
    <ConfirmDialog
      isOpen
      onClose={onClose}
      onConfirm={onConfirm}
      title={t(status, { n })}
      description={t(`${status}Tanya`, { n })}
      confirmLabel={t(status, { n })}
      confirmVariant={status === 'active' ? 'primary' : 'danger'}
    />
  );
}
