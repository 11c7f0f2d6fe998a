import { Link } from 'react-router';
import { TryCashier } from '#site/landing/TryCashier.tsx';
import { useHasLogin } from '#site/landing/useHasLogin.ts';
import { buttonClass } from '#ui/buttonClass.ts';

/** What it is, for whom, the way in, and a cashier to try at once. */
export function Hero() {
  const hasLogin = useHasLogin();
  return (
    <section className="mx-auto grid max-w-280 items-center gap-8 px-4 py-10 md:grid-cols-2 md:px-6">
      <div>
        <h1 className="text-hero text-balance lg:text-display">
          Aplikasi kasir yang sekaligus mencatat stok, kas, dan utang
        </h1>
        <p className="mt-3 max-w-110 text-section font-normal text-ink-soft">
          Untuk warung, toko, dan kedai. Cukup HP yang sudah ada, dan jualan tetap jalan saat sinyal hilang.
        </p>
        <div className="mt-5 flex flex-wrap items-center gap-x-4 gap-y-1">
          <Link
            to={hasLogin ? '/dashboard' : '/register'}
            className={buttonClass('primary', 'h-12 px-6 text-section')}
          >
            {hasLogin ? 'Buka dashboard' : 'Daftar gratis'}
          </Link>
          {!hasLogin && (
            <p className="text-ink-soft">
              Sudah punya akun?{' '}
              <Link to="/login" className="inline-flex min-h-11 items-center font-semibold text-accent">
                Masuk
              </Link>
            </p>
          )}
        </div>
      </div>
      <TryCashier />
    </section>
  );
}
