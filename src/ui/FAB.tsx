import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { LinkOrButton } from '#ui/LinkOrButton.tsx';

const TEXTS = {
  id: { tambah: 'Tambah' },
  en: { tambah: 'Add' },
} satisfies TextDictionary;

interface FABProps {
  onClick?: () => void;
  /** A path inside the app; wins over `onClick`. */
  href?: string;
  /** Read out, not shown. */
  label?: string;
  icon?: ReactNode;
  tone?: 'green' | 'red';
}

/** The add button of a list screen in the phone layout. */
export function FAB({ onClick, href, label, icon, tone = 'green' }: FABProps) {
  const t = useT(TEXTS);
  const look = cn(
    // 16 px above the bottom bar, which is 56 px tall above the phone's own.
    'fixed right-4 bottom-[calc(72px+env(safe-area-inset-bottom))] z-20 flex size-14 items-center justify-center rounded-full print:hidden',
    'text-on-accent shadow-overlay transition active:scale-95 md:hidden',
    tone === 'red' ? 'bg-danger hover:bg-danger-strong' : 'bg-accent hover:bg-accent-strong',
  );
  return (
    <LinkOrButton href={href} onClick={onClick} aria-label={label ?? t('tambah')} className={look}>
      {icon ?? <Icon name="solar:add-circle-bold" className="size-7" />}
    </LinkOrButton>
  );
}
