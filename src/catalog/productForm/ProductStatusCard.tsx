import type { ProductCardProps } from '#catalog/productForm/formParts.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { SwitchRow } from '#ui/fields/SwitchRow.tsx';
import { FormCard } from '#ui/forms/FormCard.tsx';

const TEXTS = {
  id: {
    status: 'Status Produk',
    aktif: 'Aktif',
    nonaktif: 'Nonaktif',
    catatan: 'Produk aktif & masuk laporan',
    pos: 'Jual di POS',
    catatanPos: 'Tampilkan produk di kasir / POS',
  },
  en: {
    status: 'Product Status',
    aktif: 'Active',
    nonaktif: 'Inactive',
    catatan: 'The product is active & counts in reports',
    pos: 'Sell at the POS',
    catatanPos: 'Show the product at the cashier / POS',
  },
} satisfies TextDictionary;

export function ProductStatusCard({ form, set }: ProductCardProps) {
  const t = useT(TEXTS);
  return (
    <FormCard title={t('status')}>
      <SwitchRow
        label={t(form.isActive ? 'aktif' : 'nonaktif')}
        note={t('catatan')}
        value={form.isActive}
        onChange={(isActive) => set({ isActive })}
      />
      <SwitchRow
        label={t('pos')}
        note={t('catatanPos')}
        value={form.isPos}
        onChange={(isPos) => set({ isPos })}
      />
    </FormCard>
  );
}
