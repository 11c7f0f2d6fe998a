import type { ProductCardProps } from '#catalog/productForm/formParts.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';

const TEXTS = {
  id: { habis: 'Dengan stok 0, kasir menampilkan "Habis" dan tidak bisa menjualnya.', boleh: 'Boleh Minus' },
  en: {
    habis: 'With a stock of 0 the cashier shows "Out of stock" and can\'t sell it.',
    boleh: 'Allow Negative',
  },
} satisfies TextDictionary;

/** For a new product without stock: the way to sell it all the same. */
export function NoStockNote({ set }: Pick<ProductCardProps, 'set'>) {
  const t = useT(TEXTS);
  return (
    <div className="mt-2 flex flex-wrap items-center gap-3 rounded-control bg-warning-soft p-3 text-small">
      <p className="min-w-40 flex-1">{t('habis')}</p>
      <Button small className="relative" onClick={() => set({ allowNegativeStock: true })}>
        {t('boleh')}
      </Button>
    </div>
  );
}
