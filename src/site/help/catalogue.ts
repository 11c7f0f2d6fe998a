import { findTopics, type HelpCategory, type HelpHit } from '#site/help/help.ts';
import { kas } from '#site/help/topics/kas.ts';
import { kasir } from '#site/help/topics/kasir.ts';
import { laporan } from '#site/help/topics/laporan.ts';
import { marketplace } from '#site/help/topics/marketplace.ts';
import { onlinePengaturan } from '#site/help/topics/onlinePengaturan.ts';
import { onlinePesanan } from '#site/help/topics/onlinePesanan.ts';
import { pelanggan } from '#site/help/topics/pelanggan.ts';
import { pengaturan } from '#site/help/topics/pengaturan.ts';
import { pengirimanIntegrasi } from '#site/help/topics/pengirimanIntegrasi.ts';
import { produk } from '#site/help/topics/produk.ts';
import { shiftMeja } from '#site/help/topics/shiftMeja.ts';
import { sppg } from '#site/help/topics/sppg.ts';
import { staffAkses } from '#site/help/topics/staffAkses.ts';
import { stokPembelian } from '#site/help/topics/stokPembelian.ts';
import { superAdmin } from '#site/help/topics/superAdmin.ts';
import { transaksi } from '#site/help/topics/transaksi.ts';

/** All that is written about the app, in the order of the page. A category has its own file. */
export const HELP_CATALOGUE: HelpCategory[] = [
  kasir,
  shiftMeja,
  produk,
  stokPembelian,
  transaksi,
  kas,
  laporan,
  pelanggan,
  staffAkses,
  pengaturan,
  onlinePengaturan,
  onlinePesanan,
  pengirimanIntegrasi,
  marketplace,
  sppg,
  superAdmin,
];

/** What the help page shows: a category without topics has nothing to say yet. */
export function helpCategories(withInternal = false): HelpCategory[] {
  if (withInternal) return HELP_CATALOGUE;
  return HELP_CATALOGUE.filter(({ internal, topics }) => !internal && topics.length > 0);
}

export const searchHelpTopics = (query: string, withInternal = false): HelpHit[] =>
  findTopics(helpCategories(withInternal), query);
