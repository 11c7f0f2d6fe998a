import type { BannerFormValues } from '#online/banners.ts';

export type BannerExample = Pick<BannerFormValues, 'theme' | 'textAlign' | 'title' | 'subtitle' | 'ctaText'>;

const example = (
  theme: string,
  textAlign: BannerFormValues['textAlign'],
  title: string,
  subtitle: string,
  ctaText: string,
): BannerExample => ({ theme, textAlign, title, subtitle, ctaText });

/** Words to begin with. The first three also make a new shop's slider. */
export const BANNER_EXAMPLES = [
  example(
    'green',
    'left',
    'Promo Spesial Hari Ini',
    'Diskon hingga 50% untuk semua produk',
    'Belanja Sekarang',
  ),
  example('orange', 'center', 'Cashback Member Baru', 'Daftar & dapatkan bonus saldo', 'Daftar Sekarang'),
  example('blue', 'right', 'Gratis Ongkir', 'Min. belanja Rp50.000', 'Lihat Promo'),
  example('purple', 'left', 'Flash Sale 12.12', 'Serbu sebelum kehabisan', 'Belanja Sekarang'),
  example('dark', 'center', 'Koleksi Terbaru 2026', 'Produk eksklusif baru rilis', 'Jelajahi'),
  example('teal', 'left', 'Bundling Hemat', 'Beli paket, lebih murah', 'Ambil Paket'),
  example('rose', 'right', 'Diskon Akhir Pekan', 'Hanya Sabtu & Minggu', 'Belanja Sekarang'),
  example('amber', 'center', 'Voucher Spesial', 'Kumpulkan poin & tukar hadiah', 'Tukar Voucher'),
  example('green', 'left', 'Selamat Datang di Toko Kami', 'Belanja mudah, cepat, & hemat', 'Mulai Belanja'),
  example('blue', 'center', 'Pengiriman Kilat', 'Sampai di hari yang sama', 'Cek Sekarang'),
];
