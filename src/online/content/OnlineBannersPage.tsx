import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { useProductNames } from '#catalog/useProductNames.ts';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { BannerCircles } from '#online/BannerPreview.tsx';
import { BANNER_EXAMPLES } from '#online/bannerExamples.ts';
import {
  type Banner,
  type BannerFormValues,
  bannerGradient,
  ONLINE_BANNERS_KEY,
  onlineBannersApi,
} from '#online/banners.ts';
import { useRowMoves } from '#online/useRowMoves.tsx';
import { arrangeRows } from '#ui/arrangeRows.ts';
import { Button } from '#ui/Button.tsx';
import { ListScreen } from '#ui/ListScreen.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { usePagedList } from '#ui/usePagedList.ts';
import { useRecordWrites, useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    judul: 'Banner Toko Online',
    keterangan:
      'Banner ditampilkan sebagai slider di halaman utama toko online. Gunakan tombol ↑ ↓ untuk mengatur urutan tampil.',
    noun: 'banner',
    banner: 'BANNER',
    isi: 'ISI',
    generate: 'Generate Contoh',
    membuat: 'Membuat…',
    contohDibuat: '{n} banner contoh berhasil dibuat',
    ditambahkan: 'Banner berhasil ditambahkan',
    diperbarui: 'Banner berhasil diperbarui',
    dihapus: 'Banner berhasil dihapus',
    yakin: 'Yakin ingin menghapus banner "{name}"?',
    ke_category: 'Kategori',
    ke_product: 'Produk',
    ke_url: 'URL',
    belumAda: 'Belum ada banner',
    mulai: 'Tambahkan banner untuk ditampilkan di halaman utama toko online Anda.',
  },
  en: {
    judul: 'Online Store Banners',
    keterangan:
      "Banners are shown as a slider on the online store's home page. Use the ↑ ↓ buttons to set their order.",
    noun: 'banners',
    isi: 'CONTENT',
    generate: 'Generate Samples',
    membuat: 'Creating…',
    contohDibuat: '{n} sample banners created',
    ditambahkan: 'Banner added successfully',
    diperbarui: 'Banner updated successfully',
    dihapus: 'Banner deleted successfully',
    yakin: 'Delete banner "{name}"?',
    ke_category: 'Category',
    ke_product: 'Product',
    belumAda: 'No banners yet',
    mulai: "Add a banner to display on your online store's home page.",
  },
} satisfies TextDictionary;

const BannerEditor = lazyPart(async () => (await import('#online/BannerEditor.tsx')).BannerEditor);

const SAMPLES = BANNER_EXAMPLES.slice(0, 3);
const NONE: Banner[] = [];
const searchIn = ({ title, subtitle }: Banner) => `${title}\n${subtitle ?? ''}`;

export default function OnlineBannersPage() {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const list = usePagedList({ key: ONLINE_BANNERS_KEY, all: onlineBannersApi.list, searchIn });
  const banners =
    useQuery({ queryKey: ONLINE_BANNERS_KEY, queryFn: onlineBannersApi.list }).data?.data ?? NONE;
  const [form, setForm] = useState<{ banner?: Banner }>();

  const writes = useRecordWrites({
    key: ONLINE_BANNERS_KEY,
    create: (values: BannerFormValues) => onlineBannersApi.save(values),
    update: ({ id, body }) => onlineBannersApi.save(body, id),
    remove: onlineBannersApi.remove,
    done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
  });
  const setActive = useWrite(
    ({ id, isOn }: { id: string; isOn: boolean }) =>
      onlineBannersApi.update(id, { status: isOn ? 'active' : 'inactive' }),
    ONLINE_BANNERS_KEY,
    { untilRead: true },
  );
  const reorder = useWrite(onlineBannersApi.reorder, ONLINE_BANNERS_KEY, { untilRead: true });

  const samples = useWrite(
    async () => {
      const last = Math.max(0, ...banners.map(({ order }) => order));
      const made = await Promise.allSettled(
        SAMPLES.map((sample, at) =>
          onlineBannersApi.create({ ...sample, linkType: 'none', status: 'active', order: last + at + 1 }),
        ),
      );
      // Some may be there: the next press must know them.
      await queryClient.invalidateQueries({ queryKey: ONLINE_BANNERS_KEY });
      const failed = made.find((one) => one.status === 'rejected');
      if (failed) throw failed.reason;
    },
    ONLINE_BANNERS_KEY,
    { done: t('contohDibuat', { n: SAMPLES.length }) },
  );

  const sampleTool = {
    label: t(samples.isPending ? 'membuat' : 'generate'),
    icon: 'solar:magic-stick-3-linear',
    disabled: samples.isPending,
    onClick: () => samples.mutate(undefined),
  };

  const moves = useRowMoves({
    rows: arrangeRows(banners, { searchIn }, { search: list.search, filters: {} }),
    isWide: list.wide,
    write: reorder,
  });
  const { names } = useProductNames(
    banners.flatMap(({ linkType, link }) => (linkType === 'product' && link ? [link] : [])),
  );
  const destination = ({ linkType, link }: Banner) =>
    linkType !== 'none' && `→ ${t(`ke_${linkType}`)}: ${names[link ?? ''] ?? link ?? ''}`;

  return (
    <>
      <ListScreen
        list={list}
        title={t('judul')}
        summary={
          <>
            <p className="text-small text-pretty text-ink-soft">{t('keterangan')}</p>
            {/* Among the tools of a phone's list a new shop would not find it. */}
            {list.status === 'ready' && banners.length === 0 && (
              <Button
                icon={sampleTool.icon}
                busy={samples.isPending}
                onClick={sampleTool.onClick}
                className="mt-3 md:hidden"
              >
                {sampleTool.label}
              </Button>
            )}
          </>
        }
        noun={t('noun')}
        rowName={({ title }) => title}
        tools={[sampleTool]}
        columns={[
          {
            head: t('banner'),
            cell: (banner) => <BannerThumbnail banner={banner} className="my-2 w-56" />,
          },
          {
            head: t('isi'),
            cell: (banner) => (
              <>
                <span className="block font-semibold">{banner.title}</span>
                <span className="block text-small text-ink-soft">{banner.subtitle}</span>
                <span className="block text-small break-all text-ink-soft">{destination(banner)}</span>
              </>
            ),
          },
          moves.column,
        ]}
        card={(banner) => ({
          title: banner.title,
          details: [banner.subtitle, destination(banner)],
          below: (
            <div className="px-4 pb-4">
              <BannerThumbnail banner={banner} className="w-full" />
            </div>
          ),
        })}
        onOff={{ isOn: ({ status }) => status === 'active', write: setActive }}
        add={{ onClick: () => setForm({}) }}
        edit={{ run: (banner) => setForm({ banner }) }}
        actions={moves.actions}
        remove={{
          question: ({ title }) => t('yakin', { name: title }),
          run: ({ id }) => writes.remove.mutate(id),
        }}
        empty={{ title: t('belumAda'), description: t('mulai') }}
      />
      {form && (
        <BannerEditor
          banner={form.banner}
          examples={BANNER_EXAMPLES}
          onSave={(values) => writes.save(values, form.banner?.id)}
          onClose={() => setForm(undefined)}
        />
      )}
    </>
  );
}

const PLACES: Record<string, string> = {
  center: 'justify-center text-center',
  right: 'justify-end text-right',
};

function BannerThumbnail({ banner, className }: { banner: Banner; className: string }) {
  const box = cn('aspect-5/2 overflow-hidden rounded-control', className);
  if (banner.imageUrl) return <img src={banner.imageUrl} alt="" className={cn(box, 'object-cover')} />;
  return (
    <div
      style={{ background: bannerGradient(banner.theme) }}
      className={cn(
        box,
        'relative isolate flex items-center p-4 text-on-accent',
        PLACES[banner.textAlign ?? ''],
      )}
    >
      <BannerCircles />
      <span className="min-w-0">
        <span className="line-clamp-2 text-section break-words">{banner.title}</span>
        {banner.ctaText && (
          <span className="mt-1.5 inline-block max-w-full truncate rounded-full bg-surface px-2.5 py-0.5 text-caption font-semibold text-ink md:hidden">
            {banner.ctaText}
          </span>
        )}
      </span>
    </div>
  );
}
