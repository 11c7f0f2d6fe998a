import { isUnder } from '#core/publicPaths.ts';

const paths = (text: string) => text.trim().split(/\s+/);

/** Lists that scroll by themselves, in a column as tall as the page area. */
const FILL_HEIGHT_ROUTES = new Set(
  paths(`
    /pesanan /supplier /retur-pembelian /arus-kas /kas-masuk /kas-keluar /hutang-piutang
    /hutang-piutang-umum /outlets /roles /staff /customers /customer-levels /vouchers /tables
    /pengiriman-kurir /products /categories /bundel /discounts /harga-dinamis /variants /mart/banner
    /mart/products /product-reviews /online-broadcast /online-topups /online-banner
    /online-categories /employees /sppg/titik /sppg/bahan /sppg/pembelian /sppg/menu /sppg/produksi
    /sppg/distribusi /sppg/qc /hutang-panjang /aset-tetap /stock-opname /mutasi-stok /stok /resep
    /bahan-baku /ppob /sa/ppob-tertahan /sa/ppob-harga-log /sa/topup-manual /sa/bank-accounts
  `),
);

/** The same on wide screens alone; on phones the page scrolls as a whole. */
const WIDE_FILL_ROUTES = new Set(
  paths(`
    /orders /retur /shifts /pembelian
    /sa/ppob-katalog /sa/ppob-produk /sa/ppob-saldo /sa/ppob-digiflazz
  `),
);

const FULL_WIDTH_ROUTES = new Set(paths('/sa/ppob-katalog /sa/ppob-produk /sa/ppob-digiflazz'));

const CHAT_ROUTES = paths('/customer-chat /integrasi/ai-chat');

export interface PageShape {
  fill: 'always' | 'wide' | 'never';
  fullWidth: boolean;
}

export function pageShape(path: string): PageShape {
  const isChat = CHAT_ROUTES.some((route) => isUnder(path, route));
  const fillsAlways = isChat || FILL_HEIGHT_ROUTES.has(path);
  return {
    fill: fillsAlways ? 'always' : WIDE_FILL_ROUTES.has(path) ? 'wide' : 'never',
    fullWidth: isChat || FULL_WIDTH_ROUTES.has(path),
  };
}

export function trimTrailingSlash(path: string): string {
  return path.length > 1 && path.endsWith('/') ? path.slice(0, -1) : path;
}
