import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { usePageTitle } from '#ui/usePageTitle.ts';

const linkClass = 'inline-flex min-h-11 min-w-11 items-center font-semibold text-ink-soft hover:text-accent';

/** Around the public pages about KalPay. */
export function KalpaySiteFrame({ title, children }: { title: string; children: ReactNode }) {
  usePageTitle(title);
  return (
    <div className="flex min-h-dvh flex-col bg-surface">
      <header className="sticky top-0 z-20 border-b border-line bg-surface">
        <div className="mx-auto flex h-16 max-w-280 items-center gap-5 px-4 md:px-6">
          <Link to="/pay" className="mr-auto flex min-h-11 items-center gap-2.5">
            <img
              src="/brand/kalvoro-mark.png"
              alt=""
              width="36"
              height="36"
              className="size-9 object-contain"
            />
            <b className="text-section font-bold">KalPay</b>
            <span className="text-small text-ink-soft max-md:hidden">dari Kalvoro</span>
          </Link>
          <Link to="/pay/syarat" className={linkClass}>
            S&K
          </Link>
          <Link to="/pay/privasi" className={linkClass}>
            Privasi
          </Link>
        </div>
      </header>
      <main className="flex-1">{children}</main>
      <footer className="border-t border-line bg-surface-muted">
        <div className="mx-auto flex max-w-280 flex-col gap-2 px-4 py-6 text-small text-ink-soft md:px-6">
          <p>KalPay dijalankan oleh Kalvoro. Pembayaran diproses bersama iPaymu.</p>
          <nav aria-label="Halaman lain" className="flex flex-wrap gap-x-6">
            <Link to="/pay/syarat" className={linkClass}>
              Syarat & Ketentuan Merchant
            </Link>
            <Link to="/pay/privasi" className={linkClass}>
              Kebijakan Privasi
            </Link>
            <Link to="/" className={linkClass}>
              Beranda Kalvoro
            </Link>
          </nav>
        </div>
      </footer>
    </div>
  );
}
