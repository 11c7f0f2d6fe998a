import type { ProductCardProps } from '#catalog/productForm/formParts.ts';
import type { VariantFormValues } from '#catalog/productForm/variantEntries.ts';
import { cn } from '#core/cn.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormCard } from '#ui/forms/FormCard.tsx';

const TEXTS = {
  id: {
    informasi: 'Informasi Produk',
    nama: 'Nama Produk',
    contohNama: 'cth. Air Mineral 600 ml',
    bantuNama: 'Nama yang akan muncul di struk dan laporan.',
    hargaJual: 'Harga Jual',
    bantuHarga: 'Harga yang ditampilkan ke pelanggan.',
    hargaDiVarian: 'Harga tiap varian diisi di kartu varian. Yang kosong memakai harga ini.',
    dariUtama: 'Mengikuti varian utama. Ubah harganya di kartu varian.',
    hargaModal: 'Harga Modal',
    bantuModal: 'Untuk kalkulasi margin laba.',
  },
  en: {
    informasi: 'Product Information',
    nama: 'Product Name',
    contohNama: 'e.g. Mineral Water 600 ml',
    bantuNama: 'The name shown on receipts and reports.',
    hargaJual: 'Selling Price',
    bantuHarga: 'The price shown to customers.',
    hargaDiVarian: 'Each variant has its price in the variants card. An empty one takes this price.',
    dariUtama: 'The same as the main variant. Change it in the variants card.',
    hargaModal: 'Cost Price',
    bantuModal: 'For working out the profit margin.',
  },
} satisfies TextDictionary;

interface InfoCardProps extends ProductCardProps {
  /** The main variant: its price and cost are the product's. */
  main: VariantFormValues | undefined;
  isNew: boolean;
}

export function InfoCard({ form, set, main, isNew }: InfoCardProps) {
  const t = useT(TEXTS);
  const { hasVariants } = form;
  const price = main?.price || form.price;
  const costPrice = main?.costPrice || form.costPrice;
  const margin = price - costPrice;
  const percent = Math.round((margin / price) * 100);
  return (
    <FormCard title={t('informasi')}>
      <TextField
        label={t('nama')}
        name="name"
        required
        autoFocus={isNew}
        value={form.name}
        onChange={(name) => set({ name })}
        placeholder={t('contohNama')}
        note={t('bantuNama')}
      />
      <div className="grid gap-4 md:grid-cols-2">
        <FormField label={t('hargaJual')} name="price" required={!hasVariants}>
          <CurrencyInput
            value={price}
            onChange={(next) => set({ price: next })}
            disabled={Boolean(main?.price)}
          />
          <FieldNote>{t(main?.price ? 'dariUtama' : hasVariants ? 'hargaDiVarian' : 'bantuHarga')}</FieldNote>
        </FormField>
        <FormField label={t('hargaModal')}>
          <CurrencyInput
            value={costPrice}
            onChange={(next) => set({ costPrice: next })}
            disabled={Boolean(main?.costPrice)}
          />
          <FieldNote>
            {price > 0 && costPrice > 0 ? (
              <span className={cn('font-semibold', percent > 0 ? 'text-success' : 'text-danger')}>
                Margin: {formatRupiah(margin)} ({formatNumber(percent)}%)
              </span>
            ) : (
              t(main?.costPrice ? 'dariUtama' : 'bantuModal')
            )}
          </FieldNote>
        </FormField>
      </div>
    </FormCard>
  );
}
