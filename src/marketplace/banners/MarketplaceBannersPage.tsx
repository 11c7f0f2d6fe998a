import { type TextDictionary, useT } from '#core/lang.tsx';
import { BannersScreen } from '#online/BannersScreen.tsx';
import type { BannerExample } from '#online/bannerExamples.ts';
import { bannersApi } from '#online/banners.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    judul: 'Banner Mart',
    infoBanner:
      'Banner ditampilkan di bagian atas beranda mart (marketplace). Gunakan tombol ↑ ↓ untuk mengatur urutan tampil.',
    belumAdaBannerDesc: 'Tambahkan banner untuk ditampilkan di beranda mart Anda.',
  },
  en: {
    judul: 'Mart Banners',
    infoBanner:
      'Banners are shown at the top of your mart (marketplace) home page. Use ↑ ↓ buttons to reorder.',
    belumAdaBannerDesc: 'Add a banner to display on your mart home page.',
  },
} satisfies TextDictionary;

const MarketplaceBannerForm = lazyPart(
  async () => (await import('#marketplace/banners/MarketplaceBannerForm.tsx')).MarketplaceBannerForm,
);

/** Banners that a new marketplace begins with. */
const SAMPLES: BannerExample[] = [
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
    title: 'Voucher harian sampai Rp200rb',
    subtitle: 'Klaim setiap hari',
    ctaText: 'Klaim Sekarang',
  },
  {
    theme: 'amber',
    textAlign: 'left',
    title: 'Produk official store, garansi pasti',
    subtitle: 'Belanja di Mall',
    ctaText: 'Belanja di Mall',
  },
];

const KEY = ['mart-banners'];
const api = bannersApi('/marketplace/banners');

export default function MarketplaceBannersPage() {
  const t = useT(TEXTS);
  return (
    <BannersScreen
      title={t('judul')}
      about={t('infoBanner')}
      begin={t('belumAdaBannerDesc')}
      queryKey={KEY}
      api={api}
      Editor={MarketplaceBannerForm}
      samples={SAMPLES}
    />
  );
}
