import { useNavigate } from 'react-router';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import type { RowAction } from '#ui/lists/listTypes.ts';
import { toolbarButtonClass } from '#ui/lists/toolbarButtonClass.ts';
import { MenuButton } from '#ui/overlays/MenuButton.tsx';

const TEXTS = { id: { lainnya: 'Menu lainnya' }, en: { lainnya: 'More options' } } satisfies TextDictionary;

interface MoreMenuProps {
  label?: string;
  actions: RowAction[];
}

/** What is needed now and then, behind three dots. */
export function MoreMenu({ label, actions }: MoreMenuProps) {
  const t = useT(TEXTS);
  const navigate = useNavigate();
  const name = label ?? t('lainnya');
  return (
    <MenuButton
      leftward
      label={name}
      title={name}
      className={cn(
        toolbarButtonClass,
        'w-11 justify-center px-0 aria-expanded:border-accent aria-expanded:text-accent',
      )}
      entries={actions.map(({ label, icon, danger, disabled, apart, href, onClick }) => ({
        label,
        icon,
        danger,
        disabled,
        apart,
        onClick: () => (href ? void navigate(href) : onClick?.()),
      }))}
    >
      <Icon name="solar:menu-dots-bold" className="rotate-90" />
    </MenuButton>
  );
}
