import { type ReactNode, useState } from 'react';
import { formatDate, todayLocal } from '#core/dates.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import type { useVouchers } from '#pricing/useVouchers.ts';
import { VoucherKindIcon } from '#pricing/VoucherKindIcon.tsx';
import { isVoucherExpired, type Voucher } from '#pricing/vouchers.ts';
import { Badge } from '#ui/Badge.tsx';
import { useCommonSorts } from '#ui/commonSorts.ts';
import { ListScreen } from '#ui/ListScreen.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { RowSwitch } from '#ui/RowSwitch.tsx';

const VoucherForm = lazyPart(async () => (await import('#pricing/VoucherForm.tsx')).VoucherForm);

const TEXTS = {
  id: {
    noun: 'voucher',
    tambahVoucher: 'Tambah Voucher',
    tambahShort: 'Tambah',
    cariVoucher: 'Cari kode / judul voucher…',
    jenis: 'Jenis',
    semuaJenis: 'Semua Jenis',
    ongkir: 'Ongkir',
    diskon: 'Diskon',
    cashback: 'Cashback',
    status: 'Status',
    semuaStatus: 'Semua Status',
    aktif: 'Aktif',
    nonaktif: 'Nonaktif',
    colVoucher: 'VOUCHER',
    colPotongan: 'POTONGAN',
    colMinBelanja: 'MIN. BELANJA',
    colBerlaku: 'BERLAKU',
    colStatus: 'STATUS',
    minBelanja: 'Min. {amount}',
    kadaluarsa: 'Kadaluarsa {date}',
    tanpaBatasWaktu: 'Tanpa batas waktu',
    aksiEdit: 'Edit',
    aksiAktifkan: 'Aktifkan',
    aksiNonaktifkan: 'Nonaktifkan',
    hapusJudul: 'Hapus Voucher',
    hapusDesc: 'Yakin ingin menghapus voucher "{code}"? Tindakan ini tidak bisa dibatalkan.',
    belumAdaVoucher: 'Belum ada voucher',
    mulaiVoucher: 'Buat kode voucher pertama untuk dibagikan ke pembeli.',
  },
  en: {
    noun: 'vouchers',
    tambahVoucher: 'Add Voucher',
    tambahShort: 'Add',
    cariVoucher: 'Search voucher code / title…',
    jenis: 'Kind',
    semuaJenis: 'All Kinds',
    ongkir: 'Shipping',
    diskon: 'Discount',
    semuaStatus: 'All Statuses',
    aktif: 'Active',
    nonaktif: 'Inactive',
    colPotongan: 'DISCOUNT',
    colMinBelanja: 'MIN. SPEND',
    colBerlaku: 'VALIDITY',
    kadaluarsa: 'Expires {date}',
    tanpaBatasWaktu: 'No expiry',
    aksiAktifkan: 'Activate',
    aksiNonaktifkan: 'Deactivate',
    hapusJudul: 'Delete Voucher',
    hapusDesc: 'Delete voucher "{code}"? This can\'t be undone.',
    belumAdaVoucher: 'No vouchers yet',
    mulaiVoucher: 'Create your first voucher code to share with buyers.',
  },
} satisfies TextDictionary;

interface VoucherListProps {
  list: ReturnType<typeof useVouchers>;
  title: string;
  description: string;
  summary: ReactNode;
}

export function VoucherList({ list, ...frame }: VoucherListProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const [newest, oldest] = useCommonSorts();
  const [form, setForm] = useState<{ voucher?: Voucher }>();
  const today = todayLocal();

  const minimum = ({ minBelanja }: Voucher) =>
    minBelanja > 0 && t('minBelanja', { amount: formatRupiah(minBelanja) });
  function validity(voucher: Voucher) {
    if (!voucher.expiry) return t('tanpaBatasWaktu');
    const text = t('kadaluarsa', { date: formatDate(voucher.expiry.slice(0, 10), lang) });
    return isVoucherExpired(voucher, today) ? <span className="text-danger">{text}</span> : text;
  }

  return (
    <>
      <ListScreen
        {...frame}
        list={list}
        noun={t('noun')}
        rowName={(voucher) => voucher.code}
        searchPlaceholder={t('cariVoucher')}
        sorts={[newest!, oldest!]}
        filters={[
          {
            key: 'kind',
            label: t('jenis'),
            options: [
              { value: '', label: t('semuaJenis') },
              { value: 'ongkir', label: t('ongkir') },
              { value: 'diskon', label: t('diskon') },
              { value: 'cashback', label: t('cashback') },
            ],
          },
          {
            key: 'status',
            label: t('status'),
            options: [
              { value: '', label: t('semuaStatus') },
              { value: 'active', label: t('aktif') },
              { value: 'inactive', label: t('nonaktif') },
            ],
          },
        ]}
        columns={[
          {
            head: t('colVoucher'),
            cell: (voucher) => (
              <span className="flex items-center gap-3">
                <VoucherKindIcon kind={voucher.kind} />
                <span className="min-w-0">
                  <span className="block font-bold tracking-wide break-all">{voucher.code}</span>
                  <span className="line-clamp-1 text-small font-normal text-ink-soft">
                    {[voucher.title, voucher.sub].filter(Boolean).join(' · ')}
                  </span>
                </span>
              </span>
            ),
          },
          {
            head: t('colPotongan'),
            numeric: true,
            cell: ({ potongan }) => <span className="font-semibold">{formatRupiah(potongan)}</span>,
          },
          {
            head: t('colMinBelanja'),
            numeric: true,
            cell: ({ minBelanja }) =>
              minBelanja > 0 ? formatRupiah(minBelanja) : <span className="text-ink-faint">–</span>,
          },
          { head: t('colBerlaku'), cell: validity },
          {
            head: t('colStatus'),
            cell: ({ id, code, isActive }) => (
              <RowSwitch id={id} isOn={isActive} label={`${t('status')} ${code}`} write={list.toggle} />
            ),
          },
        ]}
        card={(voucher) => ({
          lead: <VoucherKindIcon kind={voucher.kind} />,
          title: <span className="tracking-wide break-all">{voucher.code}</span>,
          badges: !voucher.isActive && <Badge label={t('nonaktif')} />,
          details: [voucher.title, voucher.sub || minimum(voucher), validity(voucher)],
          value: formatRupiah(voucher.potongan),
        })}
        add={{ label: t('tambahVoucher'), shortLabel: t('tambahShort'), onClick: () => setForm({}) }}
        edit={{ label: t('aksiEdit'), run: (voucher) => setForm({ voucher }) }}
        // The table has a switch in each row.
        actions={({ id, isActive }) =>
          list.wide
            ? []
            : [
                {
                  label: t(isActive ? 'aksiNonaktifkan' : 'aksiAktifkan'),
                  icon: 'solar:power-linear',
                  onClick: () => list.toggle.mutate({ id, isOn: !isActive }),
                },
              ]
        }
        remove={{
          title: t('hapusJudul'),
          question: ({ code }) => t('hapusDesc', { code }),
          run: ({ id }) => list.remove.mutate(id),
        }}
        empty={{ title: t('belumAdaVoucher'), description: t('mulaiVoucher') }}
      />
      {form && (
        <VoucherForm
          voucher={form.voucher}
          onSave={(body) => list.save(body, form.voucher?.id)}
          onClose={() => setForm(undefined)}
        />
      )}
    </>
  );
}
