import { useBundles, useBundleWrites } from '#catalog/bundles/useBundles.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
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
    hargaTerendah: 'Lowest Price',
    hargaTertinggi: 'Highest Price',
    kosong: 'Add product bundles to offer to customers',
  },
} satisfies TextDictionary;

export default function BundlesPage() {
  const t = useT(TEXTS);
  const { remove, toggleStatus } = useBundleWrites();
  return (
    <ListScreen
      list={useBundles()}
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
      ]}
      card={({ name, description, price }) => ({
        title: name,
        details: [description],
        value: formatRupiah(price),
      })}
      add={{ href: '/bundel/new' }}
      edit={{ href: ({ id }) => `/bundel/edit?id=${encodeURIComponent(id)}` }}
      onOff={{ isOn: ({ status }) => status === 'active', write: toggleStatus }}
      remove={{ run: ({ id }) => remove.mutate(id) }}
      empty={{ description: t('kosong') }}
    />
  );
}
