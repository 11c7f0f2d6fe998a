import { useQuery } from '@tanstack/react-query';
import { Link } from 'react-router';
import { formatNumber, formatRupiahSpaced } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useHydrated, useQueryParams } from '#core/queryParams.ts';
import { positionLabel } from '#staff/employees/employees.ts';
import { PAYROLL_RUNS_KEY, type PayrollSlipSummary, payrollApi } from '#staff/payroll/payroll.ts';
import { PayrollStatus, periodText } from '#staff/payroll/payrollParts.tsx';
import { EmptyState } from '#ui/EmptyState.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { Icon } from '#ui/Icon.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    judul: 'Detail Periode Gaji',
    slipGaji: 'Slip Gaji',
    gagal: 'Gagal memuat periode gaji',
    totalPeriode: 'Total Periode',
    pegawai: 'Pegawai',
    hadirLibur: 'Hadir/Libur',
    bruto: 'Bruto',
    potongan: 'Potongan',
    netto: 'Netto',
    belumAda: 'Belum ada slip di periode ini',
  },
  en: {
    judul: 'Payroll Period Detail',
    slipGaji: 'Payroll Slips',
    gagal: 'Failed to load payroll period',
    totalPeriode: 'Period Total',
    pegawai: 'Employee',
    hadirLibur: 'Present/Off',
    bruto: 'Gross',
    potongan: 'Deduction',
    netto: 'Net',
    belumAda: 'No slips in this period yet',
  },
} satisfies TextDictionary;

export default function PayrollRunPage() {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const hydrated = useHydrated();
  const id = useQueryParams().get('id') ?? '';
  const query = useQuery({
    queryKey: [...PAYROLL_RUNS_KEY, id],
    queryFn: () => payrollApi.run(id),
    enabled: id !== '',
  });
  const run = query.data;

  return (
    <div className="flex flex-col gap-4">
      <PageHead
        title={run?.periodLabel ?? t('judul')}
        parent={{ label: t('slipGaji'), href: '/employees/payroll' }}
      />
      {run ? (
        <>
          <section className="flex items-center justify-between gap-4 rounded-card border border-line bg-surface p-4 shadow-card">
            <div className="flex flex-col items-start gap-1.5">
              <p className="font-medium">{periodText(run)}</p>
              <PayrollStatus status={run.status} />
            </div>
            <p className="text-right">
              <span className="block text-small text-ink-soft">{t('totalPeriode')}</span>
              <span className="numeric text-title">{formatRupiahSpaced(run.totalAmount)}</span>
            </p>
          </section>
          {run.slips && run.slips.length > 0 ? (
            <Slips slips={run.slips} />
          ) : (
            <EmptyState title={t('belumAda')} />
          )}
        </>
      ) : !hydrated || query.isLoading ? (
        <LoadingState rows={6} />
      ) : (
        <ErrorState message={failureText(query.error, t('gagal'))} onRetry={() => void query.refetch()} />
      )}
    </div>
  );
}

function Slips({ slips }: { slips: PayrollSlipSummary[] }) {
  const t = useT(TEXTS);
  const amount = (label: string, value: string, className = '') => (
    <div className={className}>
      <dt className="text-caption text-ink-soft">{label}</dt>
      <dd className="numeric whitespace-nowrap">{value}</dd>
    </div>
  );
  return (
    <ul aria-label={t('pegawai')} className="flex flex-col gap-2">
      {slips.map((slip) => (
        <li key={slip.id}>
          <Link
            to={`/employees/payroll/slip?id=${encodeURIComponent(slip.id)}`}
            className="flex items-center gap-4 rounded-card border border-line bg-surface p-4 shadow-card hover:border-accent"
          >
            <div className="min-w-0 flex-1">
              <p className="flex flex-wrap items-center gap-2 font-semibold">
                {slip.employeeName}
                <PayrollStatus status={slip.status} />
              </p>
              <p className="text-small text-ink-soft">{positionLabel(slip.position)}</p>
            </div>
            <dl className="flex gap-6 text-right">
              {amount(
                t('hadirLibur'),
                `${formatNumber(slip.daysPresent)}/${formatNumber(slip.daysOff)}`,
                'hidden lg:block',
              )}
              {amount(t('bruto'), formatRupiahSpaced(slip.grossAmount), 'hidden md:block')}
              {amount(
                t('potongan'),
                slip.deductionAmount > 0 ? `-${formatRupiahSpaced(slip.deductionAmount)}` : '–',
                'hidden md:block',
              )}
              {amount(t('netto'), formatRupiahSpaced(slip.netAmount), 'font-semibold')}
            </dl>
            <Icon name="solar:alt-arrow-right-linear" className="size-4 text-ink-faint" />
          </Link>
        </li>
      ))}
    </ul>
  );
}
