import { BannerEditor, type BannerEditorProps } from '#online/BannerEditor.tsx';
import type { BannerExample } from '#online/bannerExamples.ts';

/** Words that fill the form, one after the other. */
const EXAMPLES: BannerExample[] = [
  {
    theme: 'green',
    textAlign: 'left',
    title: 'Festival Diskon s.d 85%',
    subtitle: 'Gratis ongkir & cashback s.d Rp50rb',
    ctaText: 'Belanja Sekarang',
  },
  {
    theme: 'dark',
    textAlign: 'left',
    title: 'Voucher harian Rp200rb',
    subtitle: 'Klaim kupon setiap hari',
    ctaText: 'Klaim Sekarang',
  },
  {
    theme: 'amber',
    textAlign: 'left',
    title: 'Produk Official Store',
    subtitle: 'Garansi pasti, belanja di Mall',
    ctaText: 'Belanja di Mall',
  },
  {
    theme: 'blue',
    textAlign: 'right',
    title: 'Gratis Ongkir',
    subtitle: 'Min. belanja Rp50.000',
    ctaText: 'Lihat Promo',
  },
  {
    theme: 'purple',
    textAlign: 'left',
    title: 'Flash Sale 12.12',
    subtitle: 'Serbu sebelum kehabisan',
    ctaText: 'Belanja Sekarang',
  },
  {
    theme: 'teal',
    textAlign: 'left',
    title: 'Bundling Hemat',
    subtitle: 'Beli paket, lebih murah',
    ctaText: 'Ambil Paket',
  },
  {
    theme: 'rose',
    textAlign: 'right',
    title: 'Diskon Akhir Pekan',
    subtitle: 'Hanya Sabtu & Minggu',
    ctaText: 'Belanja Sekarang',
  },
  {
    theme: 'orange',
    textAlign: 'center',
    title: 'Cashback Member Baru',
    subtitle: 'Daftar & dapatkan bonus saldo',
    ctaText: 'Daftar Sekarang',
  },
];

export const MarketplaceBannerForm = (
  props: Omit<BannerEditorProps, 'examples' | 'subtitleExample' | 'shape'>,
) => (
  <BannerEditor
    {...props}
    examples={EXAMPLES}
    subtitleExample="Gratis ongkir & cashback"
    shape="aspect-5/2"
  />
);
