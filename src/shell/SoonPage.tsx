import { Link, useLocation } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { trimTrailingSlash } from '#core/publicPaths.ts';
import { useAuth } from '#core/session.ts';
import { ALL_LINKS, linkPath } from '#shell/menu/menuCatalog.ts';
import { useNavLabel } from '#shell/menu/useNavLabel.ts';
import { landingOf } from '#signIn/landing.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { EmptyState } from '#ui/EmptyState.tsx';
import { TopbarTitle, useTopbarSlots } from '#ui/TopbarSlots.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = {
  id: {
    belumTersedia: 'Layar ini belum tersedia.',
    segera: 'Segera hadir',
    keApp: 'Ke halaman utama',
    keluar: 'Keluar',
    bantuan: 'Bantuan & Panduan',
    syarat: 'Syarat & Ketentuan',
    privasi: 'Kebijakan Privasi',
    tentang: 'Tentang Kami',
  },
  en: {
    belumTersedia: 'This screen is not available yet.',
    segera: 'Coming soon',
    keApp: 'To the main page',
    keluar: 'Log out',
    bantuan: 'Help & Guide',
    syarat: 'Terms of Service',
    privasi: 'Privacy Policy',
    tentang: 'About Us',
  },
} satisfies TextDictionary;

const OPEN_PAGES = ['bantuan', 'syarat', 'privasi', 'tentang'] as const;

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
        : t(OPEN_PAGES.find((name) => path === `/${name}`) ?? 'segera');
  usePageTitle(title);
  const inShell = useTopbarSlots() !== undefined;
  return (
    <div className={inShell ? 'contents' : 'p-4'}>
      <TopbarTitle>
        <h1>{title}</h1>
      </TopbarTitle>
      <h1 className="text-title md:hidden">{title}</h1>
      <EmptyState illus="building" title={t('belumTersedia')} />
      {!inShell && <WaysOut from={path} />}
    </div>
  );
}

/** Outside the frame there is no menu that would lead on. */
function WaysOut({ from }: { from: string }) {
  const t = useT(TEXTS);
  const { user, logout } = useAuth();
  return (
    <div className="flex flex-wrap justify-center gap-3">
      {landingOf(user?.role ?? '') !== from && (
        <Link to="/" className={buttonClass('primary')}>
          {t('keApp')}
        </Link>
      )}
      {user && <Button onClick={logout}>{t('keluar')}</Button>}
    </div>
  );
}
