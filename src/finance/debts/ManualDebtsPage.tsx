import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { DebtList } from '#finance/debts/DebtList.tsx';
import { useHutangPiutang } from '#finance/debts/useHutangPiutang.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    judul: 'Hutang & Piutang Umum',
    subjudul: 'Hutang & piutang yang tidak terkait transaksi POS atau pembelian',
    tambah: 'Tambah',
    bannerTeks: 'Halaman ini untuk hutang/piutang yang dicatat',
    bannerManual: 'manual',
    noticeEnd:
      '. Pinjaman pribadi, bon pegawai, uang titipan, dll. Untuk hutang dari pembelian dan piutang dari transaksi POS, lihat',
    bannerLink: 'Hutang & Piutang',
    colNama: 'NAMA / KETERANGAN',
    emptyTitle: 'Belum ada data',
    emptyDesc: 'Ketuk "Tambah" untuk mencatat hutang/piutang baru',
    hapusEntri: 'Hapus Entri',
    hapusKonfirmasi: 'Yakin ingin menghapus entri ini? Data tidak dapat dikembalikan.',
  },
  en: {
    judul: 'Payables & Receivables',
    subjudul: 'Payables & receivables not linked to POS transactions or purchases',
    tambah: 'Add',
    bannerTeks: 'This page is for payables/receivables recorded',
    bannerManual: 'manually',
    noticeEnd:
      '. Personal loans, employee advances, deposits, etc. For payables from purchases and receivables from POS transactions, see',
    bannerLink: 'Payables & Receivables',
    colNama: 'NAME / DESCRIPTION',
    emptyTitle: 'No records yet',
    emptyDesc: 'Tap "Add" to record a new payable/receivable',
    hapusEntri: 'Delete Entry',
    hapusKonfirmasi: 'Are you sure you want to delete this entry? This action cannot be undone.',
  },
} satisfies TextDictionary;

const AddDebtDialog = lazyPart(async () => (await import('#finance/debts/AddDebtDialog.tsx')).AddDebtDialog);

const DebtNotice = lazyPart(async () => (await import('#finance/debts/DebtNotice.tsx')).DebtNotice);

export default function ManualDebtsPage() {
  const t = useT(TEXTS);
  const debts = useHutangPiutang('manual');
  const [isAdding, setAdding] = useState(false);
  return (
    <>
      <DebtList
        debts={debts}
        title={t('judul')}
        description={t('subjudul')}
        notice={
          <DebtNotice storageKey="hp-manual-note" link={{ label: t('bannerLink'), href: '/hutang-piutang' }}>
            {t('bannerTeks')} <strong>{t('bannerManual')}</strong>
            {t('noticeEnd')}
          </DebtNotice>
        }
        nameHead={t('colNama')}
        empty={{ title: t('emptyTitle'), description: t('emptyDesc') }}
        add={{ label: t('tambah'), onClick: () => setAdding(true) }}
        remove={{
          title: t('hapusEntri'),
          question: () => t('hapusKonfirmasi'),
          run: ({ id }) => debts.remove.mutate(id),
        }}
      />
      {isAdding && (
        <AddDebtDialog type={debts.tab} onSave={debts.create.mutateAsync} onClose={() => setAdding(false)} />
      )}
    </>
  );
}
