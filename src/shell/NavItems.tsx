import { useIsActive } from '#shell/activeLink.ts';
import { NavGroup } from '#shell/NavGroup.tsx';
import { NavLeaf } from '#shell/NavLeaf.tsx';
import type { MenuItem } from '#shell/storeMenu.ts';

/** The entries of one section of the menu. */
export function NavItems({ items, onNavigate }: { items: MenuItem[]; onNavigate?: () => void }) {
  const isActive = useIsActive();
  return items.map((item) =>
    item.children ? (
      <NavGroup key={item.key} item={item} isActive={isActive} onNavigate={onNavigate} />
    ) : (
      <NavLeaf key={item.key} item={item} active={isActive(item.href)} onNavigate={onNavigate} />
    ),
  );
}
