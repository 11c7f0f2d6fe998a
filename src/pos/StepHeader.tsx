import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { StepTitle } from '#pos/StepTitle.tsx';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = { id: { kembali: 'Kembali' }, en: { kembali: 'Back' } } satisfies TextDictionary;

/** Millions leave the number of the sale its place. */
const WIDE_AMOUNT = 'Rp 999.999'.length;

interface StepHeaderProps {
  title: string;
  subtitle?: ReactNode;
  /** The amount that this step is about. */
  amount?: string;
  /** What stands there instead, in small. */
  note?: string;
  onBack: () => void;
}

/** Above each step between the cart and the receipt. */
export function StepHeader({ title, subtitle, amount, note, onBack }: StepHeaderProps) {
  const t = useT(TEXTS);
  return (
    <div className="flex h-14 shrink-0 items-center gap-1 pr-4 pl-1">
      <IconButton icon="solar:arrow-left-linear" label={t('kembali')} onClick={onBack} />
      <div className="min-w-0 flex-1">
        <StepTitle>{title}</StepTitle>
        {subtitle && <p className="numeric truncate text-caption text-ink-soft">{subtitle}</p>}
      </div>
      {amount && (
        <span
          className={cn('numeric text-hero whitespace-nowrap', amount.length > WIDE_AMOUNT && 'text-title')}
        >
          {amount}
        </span>
      )}
      {note && <span className="numeric text-small whitespace-nowrap text-ink-soft">{note}</span>}
    </div>
  );
}
