import { useRef, useState } from 'react';
import { useNavigate } from 'react-router';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import type { RowAction } from '#ui/lists/listTypes.ts';
import { toolbarButtonClass } from '#ui/lists/toolbarButtonClass.ts';
import { useOutsidePress } from '#ui/overlays/useOutsidePress.ts';

const TEXTS = { id: { lainnya: 'Menu lainnya' }, en: { lainnya: 'More options' } } satisfies TextDictionary;

interface MoreMenuProps {
  label?: string;
  actions: RowAction[];
}

/** What is needed now and then, behind three dots. */
export function MoreMenu({ label, actions }: MoreMenuProps) {
  const t = useT(TEXTS);
  const navigate = useNavigate();
  const [open, setOpen] = useState(false);
  const box = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  useOutsidePress(box, open, () => setOpen(false));
  const name = label ?? t('lainnya');

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: Escape closes the menu wherever the focus is in it
    <div
      ref={box}
      className="relative"
      onKeyDown={(event) => {
        if (event.key !== 'Escape' || !open) return;
        setOpen(false);
        button.current?.focus();
      }}
    >
      <button
        ref={button}
        type="button"
        title={name}
        aria-label={name}
        aria-haspopup="menu"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
        className={cn(toolbarButtonClass, 'w-11 justify-center px-0', open && 'border-accent text-accent')}
      >
        <Icon name="solar:menu-dots-bold" className="rotate-90" />
      </button>
      {open && (
        <div
          role="menu"
          aria-label={name}
          className="absolute top-full right-0 z-20 mt-1 w-max min-w-56 rounded-card border border-line bg-surface p-1.5 shadow-raised"
        >
          {actions.map((action) => (
            <button
              key={action.label}
              type="button"
              role="menuitem"
              disabled={action.disabled}
              onClick={() => {
                setOpen(false);
                // A dialog that opens now gives the focus back here.
                button.current?.focus({ preventScroll: true });
                if (action.href) void navigate(action.href);
                else action.onClick?.();
              }}
              className={cn(
                'flex min-h-11 w-full items-center gap-3 rounded-control px-3 text-left text-body hover:bg-surface-muted disabled:opacity-50',
                action.danger && 'text-danger',
                action.apart &&
                  'relative mt-2 before:absolute before:inset-x-0 before:-top-1 before:border-t before:border-line',
              )}
            >
              <Icon name={action.icon} />
              {action.label}
            </button>
          ))}
        </div>
      )}
    </div>
  );
}
