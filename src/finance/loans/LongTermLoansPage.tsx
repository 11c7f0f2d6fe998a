import { useState } from 'react';
import { formatDate } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { LoanStatusBadge } from '#finance/loans/LoanStatusBadge.tsx';
import { getLoanSummary } from '#finance/loans/loanSchedule.ts';
import type { LoanView } from '#finance/loans/loans.ts';
import { useLoanTexts } from '#finance/loans/loanTexts.ts';
import { useLongTermLoans } from '#finance/loans/useLongTermLoans.ts';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { ProgressBar } from '#ui/ProgressBar.tsx';
import { StatCard } from '#ui/StatCard.tsx';

const TEXTS = {
  id: {
    judul: 'Hutang Jangka Panjang',
    subjudul: 'KUR, kredit bank, dan pinjaman lembaga keuangan dengan jadwal cicilan',
    noun: 'pinjaman',
    totalPokok: 'Total Pokok Aktif',
    totalCicilan: 'Total Cicilan/Bulan',
    totalPinjaman: 'Total Pinjaman',
    belumAda: 'Belum ada data pinjaman',
    mulaiMencatat: 'Klik "Tambah Pinjaman" untuk mulai mencatat.',
    colKreditur: 'KREDITUR',
    colPokok: 'POKOK',
    colCicilan: 'CICILAN / BULAN',
    colSisa: 'SISA HUTANG',
    colProgress: 'CICILAN KE',
    colSelesai: 'SELESAI',
    colStatus: 'STATUS',
  },
  en: {
    judul: 'Long-Term Loans',
    subjudul: 'KUR, bank credit, and financial institution loans with repayment schedule',
    noun: 'loans',
    totalPokok: 'Total Active Principal',
    totalCicilan: 'Total Monthly Payment',
    totalPinjaman: 'Total Loans',
    belumAda: 'No loan records yet',
    mulaiMencatat: 'Click "Add Loan" to start recording.',
    colKreditur: 'CREDITOR',
    colPokok: 'PRINCIPAL',
    colCicilan: 'MONTHLY PAYMENT',
    colSisa: 'REMAINING DEBT',
    colProgress: 'INSTALLMENT NO.',
    colSelesai: 'END',
  },
} satisfies TextDictionary;

const LoanForm = lazyPart(async () => (await import('#finance/loans/LoanForm.tsx')).LoanForm);
const LoanDetail = lazyPart(async () => (await import('#finance/loans/LoanDetail.tsx')).LoanDetail);

export default function LongTermLoansPage() {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const words = useLoanTexts();
  const { list, loans, addLoan, markLunas, removeLoan } = useLongTermLoans();
  const [isAdding, setAdding] = useState(false);
  const [openId, setOpenId] = useState<string>();
  const open = loans.find(({ id }) => id === openId);

  const running = loans.filter(({ status }) => status === 'aktif');
  const isReady = list.status === 'ready';
  const sum = (figure: (loan: LoanView) => number) =>
    isReady && formatRupiah(running.reduce((total, loan) => total + figure(loan), 0));
  const installments = (loan: LoanView) =>
    `${Math.min(getLoanSummary(loan).elapsed, loan.termMonths)} / ${loan.termMonths}`;

  const rest = (loan: LoanView) => (
    <span className={loan.status === 'lunas' ? 'text-success' : 'text-danger'}>
      {formatRupiah(getLoanSummary(loan).remaining)}
    </span>
  );
  const progress = (loan: LoanView) => (
    <ProgressBar
      percent={getLoanSummary(loan).pct}
      label={words('cicilanKe')}
      tone={loan.status === 'lunas' ? 'success' : 'accent'}
    />
  );

  return (
    <>
      <ListScreen
        list={list}
        title={t('judul')}
        description={t('subjudul')}
        noun={t('noun')}
        rowName={(loan) => loan.creditor}
        isPlain
        summary={
          <div className="my-3 grid stat-row grid-cols-2 max-md:[&>:last-child]:col-span-2 md:my-0 md:grid-cols-3">
            <StatCard
              label={t('totalPokok')}
              value={sum(({ principal }) => principal)}
              icon={<Icon name="solar:banknote-linear" />}
            />
            <StatCard
              label={t('totalCicilan')}
              value={sum((loan) => getLoanSummary(loan).monthlyPayment)}
              icon={<Icon name="solar:calendar-linear" />}
              tone="orange"
            />
            <StatCard
              label={t('totalPinjaman')}
              value={isReady && formatNumber(loans.length)}
              icon={<Icon name="solar:bill-list-linear" />}
            />
          </div>
        }
        columns={[
          {
            head: t('colKreditur'),
            cell: (loan) => <span className="line-clamp-1 font-semibold break-all">{loan.creditor}</span>,
            note: (loan) => (
              <span className="line-clamp-1">{[loan.type, loan.desc].filter(Boolean).join(' · ')}</span>
            ),
          },
          { head: t('colPokok'), numeric: true, cell: (loan) => formatRupiah(loan.principal) },
          {
            head: t('colCicilan'),
            numeric: true,
            className: 'text-orange',
            cell: (loan) => formatRupiah(getLoanSummary(loan).monthlyPayment),
          },
          { head: t('colSisa'), numeric: true, cell: rest },
          {
            head: t('colProgress'),
            numeric: true,
            cell: (loan) => (
              <>
                {installments(loan)}
                {progress(loan)}
              </>
            ),
          },
          {
            head: t('colSelesai'),
            className: 'whitespace-nowrap',
            cell: (loan) => {
              const { endDate, isOverdue } = getLoanSummary(loan);
              return (
                <span className={isOverdue ? 'font-semibold text-danger' : undefined}>
                  {formatDate(endDate, lang, 'shortMonth')}
                </span>
              );
            },
          },
          { head: t('colStatus'), cell: (loan) => <LoanStatusBadge loan={loan} /> },
        ]}
        card={(loan) => ({
          title: loan.creditor,
          value: rest(loan),
          badges: <LoanStatusBadge loan={loan} />,
          details: [
            loan.type,
            loan.desc && (
              <span key="desc" className="line-clamp-1">
                {loan.desc}
              </span>
            ),
            <span key="month" className="text-orange">
              {words('cicilanBulan')} {formatRupiah(getLoanSummary(loan).monthlyPayment)}
            </span>,
            `${words('cicilanKe')} ${installments(loan)}`,
          ],
          more: (
            <div className="px-4 pb-3">
              {progress(loan)}
              {getLoanSummary(loan).isOverdue && (
                <span className="absolute inset-1 rounded-control border border-danger" />
              )}
            </div>
          ),
        })}
        add={{ onClick: () => setAdding(true) }}
        onRow={({ id }) => setOpenId(id)}
        empty={{ title: t('belumAda'), description: t('mulaiMencatat') }}
      />
      {isAdding && <LoanForm onSave={addLoan.mutateAsync} onClose={() => setAdding(false)} />}
      {open && (
        <LoanDetail
          loan={open}
          isPaying={markLunas.isPending}
          onPayOff={() => markLunas.mutate(open)}
          onRemove={() => removeLoan.mutate(open.id)}
          onClose={() => setOpenId(undefined)}
        />
      )}
    </>
  );
}
