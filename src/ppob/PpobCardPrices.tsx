import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { PpobPriceCell, type SavePrice } from '#ppob/PpobPriceCell.tsx';
import type { PpobProduct } from '#ppob/ppobStore.ts';

const TEXTS = {
  id: { hargaBeli: 'Harga Beli', margin: 'Margin', hargaJual: 'Harga Jual' },
  en: {},
} satisfies TextDictionary;

/** The prices of a product on a phone, under its name. */
export function PpobCardPrices({ product, save }: { product: PpobProduct; save: SavePrice }) {
  const t = useT(TEXTS);
  const field = 'h-11 border-field bg-surface text-input';
  return (
    <div className="grid grid-cols-[8fr_9fr_12fr] items-start gap-1.5 px-4 pb-3 text-caption text-ink-soft">
      <div>
        {t('hargaBeli')}
        <p className="numeric flex h-11 items-center text-body text-ink">{formatRupiahTight(product.cost)}</p>
      </div>
      <div>
        {t('margin')}
        <PpobPriceCell product={product} field="margin" save={save} className={field} />
      </div>
      <div>
        {t('hargaJual')}
        <PpobPriceCell product={product} field="price" save={save} className={`${field} font-semibold`} />
      </div>
    </div>
  );
}
