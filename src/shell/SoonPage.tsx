import { useLocation } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { trimTrailingSlash } from '#core/publicPaths.ts';
import { ALL_LINKS, linkPath } from '#shell/menu/menuCatalog.ts';
import { useNavLabel } from '#shell/menu/useNavLabel.ts';
import { EmptyState } from '#ui/EmptyState.tsx';
import { PageHead } from '#ui/PageHead.tsx';

const TEXTS = {
  id: { belumTersedia: 'Layar ini belum tersedia.' },
  en: { belumTersedia: 'This screen is not available yet.' },
} satisfies TextDictionary;

/** Stands behind every menu entry whose screen isn't built yet. */
export default function SoonPage() {
  const t = useT(TEXTS);
  const navLabel = useNavLabel();
  const path = trimTrailingSlash(useLocation().pathname);
  const link = ALL_LINKS.find(({ href }) => linkPath(href) === path);
  return (
    <>
      <PageHead title={link ? navLabel(link.key, link.label) : ''} />
      <EmptyState illus="building" title={t('belumTersedia')} />
    </>
  );
}
