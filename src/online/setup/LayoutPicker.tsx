import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';

const TEXTS = {
  id: {
    tampilan: 'Tampilan Beranda',
    tampilanNote: 'Susunan halaman depan toko online kamu.',
    classic: 'Klasik',
    classicNote: 'Saldo & poin, banner, produk terlaris, pilihan untukmu.',
    marketplace: 'Modern',
    marketplaceNote: 'Banner besar, kategori cepat, promo, lalu grid produk.',
  },
  en: {
    tampilan: 'Homepage Layout',
    tampilanNote: "Arrangement of your online store's front page.",
    classic: 'Classic',
    classicNote: 'Balance & points, banner, best sellers, picks for you.',
    marketplaceNote: 'Big banner, quick categories, deals, then a product grid.',
  },
} satisfies TextDictionary;

const HOME_LAYOUTS = [
  { key: 'classic', note: 'classicNote', Drawing: ClassicDrawing },
  { key: 'marketplace', note: 'marketplaceNote', Drawing: MarketplaceDrawing },
] as const;

interface LayoutPickerProps {
  value: string;
  onChange: (layout: string) => void;
}

export function LayoutPicker({ value, onChange }: LayoutPickerProps) {
  const t = useT(TEXTS);
  return (
    <FormField label={t('tampilan')}>
      <div className="grid grid-cols-2 gap-3">
        {HOME_LAYOUTS.map((layout) => (
          <HomeLayoutOption
            key={layout.key}
            layout={layout}
            isChosen={layout.key === value}
            onChoose={() => onChange(layout.key)}
          />
        ))}
      </div>
      <FieldNote>{t('tampilanNote')}</FieldNote>
    </FormField>
  );
}

interface HomeLayoutOptionProps {
  layout: (typeof HOME_LAYOUTS)[number];
  isChosen: boolean;
  onChoose: () => void;
}

function HomeLayoutOption({ layout: { key, note, Drawing }, isChosen, onChoose }: HomeLayoutOptionProps) {
  const t = useT(TEXTS);
  return (
    <button
      type="button"
      aria-pressed={isChosen}
      onClick={onChoose}
      className={cn(
        'flex flex-col gap-2 rounded-control border-2 border-line p-2 text-left hover:bg-surface-muted',
        isChosen && 'border-accent bg-accent-soft',
      )}
    >
      <Drawing />
      <span className={cn('text-body font-semibold', isChosen && 'text-accent')}>{t(key)}</span>
      <span className="text-caption text-ink-soft">{t(note)}</span>
    </button>
  );
}

function Drawing({ children }: { children: ReactNode }) {
  return (
    <span
      aria-hidden
      className="flex h-32 flex-col gap-1.5 overflow-hidden rounded-control border border-line bg-surface"
    >
      <span className="h-6 shrink-0 bg-accent" />
      {children}
    </span>
  );
}

/** So many blocks side by side. */
function Blocks({ count, className }: { count: number; className: string }) {
  return (
    <span className="flex gap-1 px-2">
      {Array.from({ length: count }, (_, index) => (
        <span key={index} className={cn('flex-1 rounded-control bg-surface-sunken', className)} />
      ))}
    </span>
  );
}

function ClassicDrawing() {
  return (
    <Drawing>
      <span className="relative z-1 mx-2 -mt-4 flex flex-col gap-1 rounded-control border border-line bg-surface py-1.5">
        <Blocks count={2} className="h-3" />
        <Blocks count={4} className="h-1.5" />
      </span>
      <Blocks count={1} className="h-5 bg-accent-soft" />
      <Blocks count={2} className="h-8" />
    </Drawing>
  );
}

function MarketplaceDrawing() {
  return (
    <Drawing>
      <Blocks count={1} className="h-9 bg-accent-soft" />
      <span className="flex justify-between px-3">
        {Array.from({ length: 5 }, (_, index) => (
          <span key={index} className="size-3 rounded-full bg-surface-sunken" />
        ))}
      </span>
      <Blocks count={1} className="h-3 bg-warning-soft" />
      <Blocks count={3} className="h-8" />
    </Drawing>
  );
}
