import type { Bundle } from '#catalog/bundles/bundles.ts';
import { useBundles, useBundleWrites } from '#catalog/bundles/useBundles.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';
import { useCommonSorts } from '#ui/lists/commonSorts.ts';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { useStatusFilter } from '#ui/lists/useStatusFilter.ts';

const TEXTS = {
  id: {
    judul: 'Bundel / Paket',
    keterangan: 'Kelompokkan produk menjadi satu paket dengan harga spesial',
    noun: 'bundle',
    kaki: 'bundel',
    bundle: 'BUNDLE',
    harga: 'HARGA BUNDLE',
    statusAksi: 'STATUS / AKSI',
    active: 'Aktif',
    inactive: 'Nonaktif',
    nonaktifkan: 'Nonaktifkan',
    aktifkan: 'Aktifkan',
    hargaTerendah: 'Harga Terendah',
    hargaTertinggi: 'Harga Tertinggi',
    kosong: 'Tambah bundle produk untuk ditawarkan ke pelanggan',
  },
  en: {
    judul: 'Bundles / Packages',
    keterangan: 'Group products into one package with a special price',
    noun: 'bundles',
    kaki: 'bundles',
    harga: 'BUNDLE PRICE',
    statusAksi: 'STATUS / ACTIONS',
    active: 'Active',
    inactive: 'Inactive',
    nonaktifkan: 'Deactivate',
    aktifkan: 'Activate',
    hargaTerendah: 'Lowest Price',
    hargaTertinggi: 'Highest Price',
    kosong: 'Add product bundles to offer to customers',
  },
} satisfies TextDictionary;

export default function BundlesPage() {
  const t = useT(TEXTS);
  const list = useBundles();
  const { remove, toggleStatus } = useBundleWrites();
  const isOn = ({ status }: Bundle) => status === 'active';
  const turn = (bundle: Bundle) => toggleStatus.mutate({ id: bundle.id, isOn: !isOn(bundle) });
  const status = (bundle: Bundle) => (
    <Badge label={t(isOn(bundle) ? 'active' : 'inactive')} variant={isOn(bundle) ? 'success' : 'neutral'} />
  );
  return (
    <ListScreen
      list={list}
      title={t('judul')}
      description={t('keterangan')}
      noun={t('noun')}
      footNoun={t('kaki')}
      rowName={({ name }) => name}
      sorts={[
        ...useCommonSorts(),
        { value: 'price-asc', label: t('hargaTerendah') },
        { value: 'price-desc', label: t('hargaTertinggi') },
      ]}
      filters={[useStatusFilter()]}
      columns={[
        {
          head: t('bundle'),
          className: 'w-1/2',
          cell: ({ name }) => name,
          note: ({ description }) => <span className="line-clamp-1">{description}</span>,
        },
        { head: t('harga'), numeric: true, cell: ({ price }) => formatRupiah(price) },
        {
          head: t('statusAksi'),
          numeric: true,
          cell: (bundle) => (
            <button
              type="button"
              title={t(isOn(bundle) ? 'nonaktifkan' : 'aktifkan')}
              onClick={() => turn(bundle)}
              className="relative rounded-full after:absolute after:-inset-2.5"
            >
              {status(bundle)}
            </button>
          ),
        },
      ]}
      card={(bundle) => ({
        title: bundle.name,
        badges: status(bundle),
        details: [bundle.description],
        value: formatRupiah(bundle.price),
      })}
      add={{ href: '/bundel/new' }}
      edit={{ href: ({ id }) => `/bundel/edit?id=${encodeURIComponent(id)}` }}
      actions={(bundle) =>
        list.wide
          ? []
          : [
              {
                label: t(isOn(bundle) ? 'nonaktifkan' : 'aktifkan'),
                icon: 'solar:power-linear',
                onClick: () => turn(bundle),
              },
            ]
      }
      remove={{ run: ({ id }) => remove.mutate(id) }}
      empty={{ description: t('kosong') }}
    />
  );
}
