import { useState } from 'react';
import { Link } from 'react-router';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    dashboard: 'Dashboard Marketplace',
    sellers: 'Kelola Seller',
    products: 'Moderasi Produk',
    banner: 'Banner',
    transaksi: 'Transaksi',
    orders: 'Pesanan',
    payment: 'Konfirmasi Pembayaran',
    payout: 'Pencairan Dana',
    dispute: 'Dispute & Komplain',
    commission: 'Komisi',
    categories: 'Kategori',
    'payment-methods': 'Metode Pembayaran',
    settings: 'Pengaturan Marketplace',
  },
  en: {
    dashboard: 'Marketplace Dashboard',
    sellers: 'Manage Sellers',
    products: 'Product Moderation',
    transaksi: 'Transactions',
    orders: 'Orders',
    payment: 'Payment Confirmation',
    payout: 'Payout',
    dispute: 'Dispute & Complaints',
    commission: 'Commission',
    categories: 'Categories',
    'payment-methods': 'Payment Methods',
    settings: 'Marketplace Settings',
  },
} satisfies TextDictionary;

type Screen = keyof (typeof TEXTS)['id'];

const SALES: Screen[] = ['orders', 'payment', 'payout', 'dispute', 'commission'];
const BEFORE_SALES: [Screen, icon: string][] = [
  ['sellers', 'solar:users-group-rounded-linear'],
  ['products', 'solar:box-linear'],
  ['banner', 'solar:gallery-linear'],
];
const AFTER_SALES: [Screen, icon: string][] = [
  ['categories', 'solar:widget-linear'],
  ['payment-methods', 'solar:card-linear'],
  ['settings', 'solar:settings-linear'],
];

const ROW =
  'flex min-h-11 w-full items-center gap-3 rounded-control px-3 py-1 text-left font-medium pointer-fine:min-h-9';
const RESTING = 'text-ink-soft hover:bg-surface-muted hover:text-ink';

interface PanelNavProps {
  /** The open screen, such as "orders". */
  screen: string;
  /** Whether the user may open a screen; the others are left out. */
  allows: (screen: string) => boolean;
  onNavigate?: () => void;
}

export function PanelNav({ screen, allows, onNavigate }: PanelNavProps) {
  const t = useT(TEXTS);
  const sales = SALES.filter(allows);
  const holdsScreen = SALES.some((one) => one === screen);
  const [open, setOpen] = useState(holdsScreen);
  const [heldScreen, setHeldScreen] = useState(screen);
  if (heldScreen !== screen) {
    setHeldScreen(screen);
    setOpen(holdsScreen);
  }

  const link = (name: Screen, icon?: string) => (
    <Link
      key={name}
      to={`/madmin/${name}`}
      onClick={onNavigate}
      aria-current={name === screen ? 'page' : undefined}
      className={cn(ROW, !icon && 'pl-11', name === screen ? 'bg-accent-soft text-accent' : RESTING)}
    >
      {icon && <Icon name={icon} />}
      {t(name)}
    </Link>
  );
  const links = (entries: [Screen, icon: string][]) =>
    entries.filter(([name]) => allows(name)).map(([name, icon]) => link(name, icon));

  return (
    <nav className="min-h-0 flex-1 overflow-y-auto overscroll-contain p-2">
      <div className={cn(ROW, 'text-ink-faint')}>
        <Icon name="solar:home-2-linear" />
        <span className="min-w-0 flex-1">{t('dashboard')}</span>
        <span className="rounded-full bg-surface-sunken px-2 text-caption text-ink-soft">SOON</span>
      </div>
      {links(BEFORE_SALES)}
      {sales.length > 0 && (
        <button
          type="button"
          aria-expanded={open}
          onClick={() => setOpen(!open)}
          className={cn(ROW, holdsScreen ? 'text-accent hover:bg-surface-muted' : RESTING)}
        >
          <Icon name="solar:clipboard-list-linear" />
          <span className="min-w-0 flex-1">{t('transaksi')}</span>
          <Icon
            name="solar:alt-arrow-down-linear"
            className={cn('size-4 transition-transform', open && 'rotate-180')}
          />
        </button>
      )}
      {open && sales.map((name) => link(name))}
      {links(AFTER_SALES)}
    </nav>
  );
}
