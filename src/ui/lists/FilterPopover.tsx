import { type ReactNode, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CountBadge } from '#ui/CountBadge.tsx';
import { Icon } from '#ui/Icon.tsx';
import { toolbarButtonClass } from '#ui/lists/toolbarButtonClass.ts';
import { useOutsidePress } from '#ui/overlays/useOutsidePress.ts';

const TEXTS = { id: { filter: 'Filter' }, en: {} } satisfies TextDictionary;

interface FilterPopoverProps {
  activeCount: number;
  panelClassName?: string;
  children: ReactNode;
}

export function FilterPopover({ activeCount, panelClassName = 'w-80', children }: FilterPopoverProps) {
  const t = useT(TEXTS);
  const [open, setOpen] = useState(false);
  const box = useRef<HTMLDivElement>(null);
  useOutsidePress(box, open, () => setOpen(false));

  return (
    <div ref={box} className="relative">
      <button
        type="button"
        aria-haspopup="dialog"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
        className={cn(toolbarButtonClass, open && 'border-accent text-accent')}
      >
        <Icon name="solar:filter-bold" className="size-4" />
        {t('filter')}
        <CountBadge count={activeCount} />
      </button>
      {open && (
        <div
          role="dialog"
          aria-label={t('filter')}
          className={cn(
            'absolute top-full right-0 z-20 mt-1 flex max-h-[min(70vh,32rem)] flex-col gap-4 overflow-y-auto rounded-card border border-line bg-surface p-4 shadow-raised md:right-auto md:left-0',
            panelClassName,
          )}
        >
          {children}
        </div>
      )}
    </div>
  );
}
