import { type TextDictionary, useT } from '#core/lang.tsx';
import { DebtList } from '#finance/debts/DebtList.tsx';
import { useHutangPiutang } from '#finance/debts/useHutangPiutang.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    judul: 'Hutang & Piutang',
    subjudul: 'Hutang ke supplier dan piutang dari pelanggan, dibuat otomatis dari transaksi',
    notice:
      'Entri di halaman ini dibuat otomatis. Hutang dari transaksi pembelian ke supplier, piutang dari penjualan kredit ke pelanggan. Untuk mencatat hutang/piutang yang tidak terkait transaksi, gunakan',
    umum: 'Hutang / Piutang Umum',
    colNama: 'NO / NAMA',
    emptyTitle: 'Belum ada hutang/piutang',
    emptyDesc: 'Entri akan muncul otomatis dari transaksi',
  },
  en: {
    judul: 'Payables & Receivables',
    subjudul: 'Supplier payables and customer receivables, created automatically from transactions',
    notice:
      'Entries on this page are created automatically. Payables from supplier purchase transactions, receivables from credit sales to customers. To record payables/receivables not linked to transactions, use',
    umum: 'General Payables / Receivables',
    colNama: 'NO / NAME',
    emptyTitle: 'No payables/receivables yet',
    emptyDesc: 'Entries appear automatically from transactions',
  },
} satisfies TextDictionary;

const DebtNotice = lazyPart(async () => (await import('#finance/debts/DebtNotice.tsx')).DebtNotice);

export default function TransactionDebtsPage() {
  const t = useT(TEXTS);
  return (
    <DebtList
      debts={useHutangPiutang('auto')}
      title={t('judul')}
      description={t('subjudul')}
      notice={
        <DebtNotice storageKey="hp-auto-note" link={{ label: t('umum'), href: '/hutang-piutang-umum' }}>
          {t('notice')}
        </DebtNotice>
      }
      nameHead={t('colNama')}
      empty={{ title: t('emptyTitle'), description: t('emptyDesc') }}
    />
  );
}
