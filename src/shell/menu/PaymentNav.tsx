import { trimTrailingSlash } from '#core/publicPaths.ts';
import { type BottomNavItem, BottomNavItems, MENU } from '#shell/menu/BottomNav.tsx';

const OVERVIEW: BottomNavItem = {
  label: 'Ringkasan',
  en: 'Overview',
  to: '/sa/kalpay',
  isActive: (path) => trimTrailingSlash(path) === '/sa/kalpay',
  icon: 'solar:wallet-money-linear',
  activeIcon: 'solar:wallet-money-bold',
};

/** The main destinations of those who run the payments. */
export function PaymentNav() {
  return <BottomNavItems items={[OVERVIEW, MENU]} />;
}
