import { type ReactNode, useEffect, useState } from 'react';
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
  /** Read out, and shown where it `isNamed`. */
  label?: string;
  isNamed?: boolean;
  icon?: ReactNode;
  tone?: 'green' | 'red';
}

/** The add button of a list screen in the phone layout. */
export function FAB({ onClick, href, label, isNamed = false, icon, tone = 'green' }: FABProps) {
  const t = useT(TEXTS);
  const isLong = useLabelRoom(isNamed);
  const look = cn(
    // 16 px above the bottom bar, which is 56 px tall above the phone's own.
    'fixed right-4 bottom-[calc(72px+env(safe-area-inset-bottom))] z-20 flex size-14 items-center justify-center gap-2 rounded-full print:hidden',
    isLong && 'w-38',
    'text-on-accent shadow-overlay transition active:scale-95 md:hidden',
    tone === 'red' ? 'bg-danger hover:bg-danger-strong' : 'bg-accent hover:bg-accent-strong',
  );
  return (
    <LinkOrButton href={href} onClick={onClick} aria-label={label ?? t('tambah')} className={look}>
      {icon ?? <Icon name="solar:add-circle-bold" className="size-7" />}
      {isLong && <span className="text-body font-semibold">{label}</span>}
    </LinkOrButton>
  );
}

/** Who reads on sees more of the list: the label goes, and comes back with a scroll upwards. */
function useLabelRoom(isNamed: boolean): boolean {
  const [readsOn, setReadsOn] = useState(false);
  useEffect(() => {
    if (!isNamed) return;
    let before = scrollY;
    function note() {
      if (Math.abs(scrollY - before) < 8) return;
      setReadsOn(scrollY > before && scrollY > 24);
      before = scrollY;
    }
    addEventListener('scroll', note, { passive: true });
    return () => removeEventListener('scroll', note);
  }, [isNamed]);
  return isNamed && !readsOn;
}
