import { Link } from 'react-router';
import { pageMeta } from '#core/pageMeta.ts';
import { headerLinkClass } from '#site/headerLinkClass.ts';
import { HelpContent } from '#site/help/HelpContent.tsx';
import { SiteHeader } from '#site/SiteHeader.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { usePageTitle } from '#ui/usePageTitle.ts';

export const meta = () =>
  pageMeta({
    title: 'Bantuan & Panduan Penggunaan. Kalvoro',
    description: 'Cara pakai setiap fitur Kalvoro. Dari kasir sampai laporan keuangan.',
    path: '/bantuan',
  });

export default function HelpPage() {
  usePageTitle('Bantuan & Panduan');
  return (
    <>
      <SiteHeader>
        <Link to="/" className={`${headerLinkClass} max-md:hidden`}>
          ← Kembali ke Beranda
        </Link>
        <Link to="/login" className={buttonClass('secondary')}>
          Masuk
        </Link>
      </SiteHeader>
      <main className="mx-auto max-w-280 px-4 py-8 md:px-6">
        <HelpContent />
      </main>
    </>
  );
}
