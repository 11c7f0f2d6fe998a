import { Link } from 'react-router';
import { headerLinkClass } from '#site/headerLinkClass.ts';
import { useHasLogin } from '#site/landing/useHasLogin.ts';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

/** The way in: to the sign-in and the registration, or back to work. */
export function HeaderAuthCta() {
  const hasLogin = useHasLogin();
  return (
    <>
      {!hasLogin && (
        <Link to="/login" className={`${headerLinkClass} max-md:hidden`}>
          Masuk
        </Link>
      )}
      <Link to={hasLogin ? '/dashboard' : '/register'} className={buttonClass('secondary', 'text-accent')}>
        {hasLogin ? 'Dashboard' : 'Coba gratis'}
        <Icon name="solar:arrow-right-linear" className="size-4" />
      </Link>
    </>
  );
}
