import { type TextDictionary, useT } from '#core/lang.tsx';
import { MART_BANNER_EXAMPLES, MART_BANNER_SAMPLES } from '#marketplace/banners/martBannerExamples.ts';
import { BannersScreen } from '#online/BannersScreen.tsx';
import { bannersApi } from '#online/banners.ts';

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
      examples={MART_BANNER_EXAMPLES}
      samples={MART_BANNER_SAMPLES}
      shape="aspect-5/2"
    />
  );
}
