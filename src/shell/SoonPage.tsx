import { useLocation } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { trimTrailingSlash } from '#core/publicPaths.ts';
import { ALL_LINKS, linkPath } from '#shell/menu/menuCatalog.ts';
import { useNavLabel } from '#shell/menu/useNavLabel.ts';
import { EmptyState } from '#ui/EmptyState.tsx';
import { TopbarTitle, useTopbarSlots } from '#ui/TopbarSlots.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = {
  id: { belumTersedia: 'Layar ini belum tersedia.', segera: 'Segera hadir' },
  en: { belumTersedia: 'This screen is not available yet.', segera: 'Coming soon' },
} satisfies TextDictionary;

/** Stands behind every menu entry whose screen isn't built yet. */
export default function SoonPage() {
  const t = useT(TEXTS);
  const navLabel = useNavLabel();
  const path = trimTrailingSlash(useLocation().pathname);
  const link = ALL_LINKS.find(({ href }) => linkPath(href) === path);
  const title =
    path === '/settings'
      ? navLabel('settings-group', 'Pengaturan')
      : link
        ? navLabel(link.key, link.label)
        : t('segera');
  usePageTitle(title);
  const inShell = useTopbarSlots() !== undefined;
  return (
    <div className={inShell ? 'contents' : 'p-4'}>
      <TopbarTitle>
        <h1>{title}</h1>
      </TopbarTitle>
      <h1 className="text-title md:hidden">{title}</h1>
      <EmptyState illus="building" title={t('belumTersedia')} />
    </div>
  );
}
