import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { varian: 'varian', lihatVarian: 'Tampilkan varian', tutupVarian: 'Sembunyikan varian' },
  en: { varian: 'variants', lihatVarian: 'Show variants', tutupVarian: 'Hide variants' },
} satisfies TextDictionary;

/** Marks a product with variants, and shows them under its row. */
export function VariantsToggle({ isOpen, onToggle }: { isOpen: boolean; onToggle: () => void }) {
  const t = useT(TEXTS);
  return (
    <button
      type="button"
      aria-expanded={isOpen}
      title={t(isOpen ? 'tutupVarian' : 'lihatVarian')}
      onClick={onToggle}
      className="relative ml-auto flex h-7 items-center gap-1 rounded-full bg-accent-soft px-2.5 text-caption font-medium text-accent after:absolute after:-inset-2 xl:ml-1 xl:h-5 xl:justify-self-start xl:px-1.5 xl:after:inset-0"
    >
      {t('varian')}
      <Icon
        name="solar:alt-arrow-down-linear"
        className={cn('size-3 transition-transform', isOpen && 'rotate-180')}
      />
    </button>
  );
}
