import { type TextDictionary, useT } from '#core/lang.tsx';
import { BannersScreen } from '#online/BannersScreen.tsx';
import { BANNER_EXAMPLES } from '#online/bannerExamples.ts';
import { ONLINE_BANNERS_KEY, onlineBannersApi } from '#online/banners.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    judul: 'Banner Toko Online',
    keterangan:
      'Banner ditampilkan sebagai slider di halaman utama toko online. Gunakan tombol ↑ ↓ untuk mengatur urutan tampil.',
    mulai: 'Tambahkan banner untuk ditampilkan di halaman utama toko online Anda.',
    produkDihapus: 'sudah dihapus',
  },
  en: {
    judul: 'Online Store Banners',
    keterangan:
      "Banners are shown as a slider on the online store's home page. Use the ↑ ↓ buttons to set their order.",
    mulai: "Add a banner to display on your online store's home page.",
    produkDihapus: 'deleted',
  },
} satisfies TextDictionary;

const OnlineBannerEditor = lazyPart(
  async () => (await import('#online/content/OnlineBannerEditor.tsx')).OnlineBannerEditor,
);

const SAMPLES = BANNER_EXAMPLES.slice(0, 3);

export default function OnlineBannersPage() {
  const t = useT(TEXTS);
  return (
    <BannersScreen
      title={t('judul')}
      about={t('keterangan')}
      begin={t('mulai')}
      goneProduct={t('produkDihapus')}
      queryKey={ONLINE_BANNERS_KEY}
      api={onlineBannersApi}
      Editor={OnlineBannerEditor}
      samples={SAMPLES}
    />
  );
}
