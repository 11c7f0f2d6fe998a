import { Link } from 'react-router';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { positionLabel } from '#staff/employees/employees.ts';
import type { PayrollSlipSummary } from '#staff/payroll/payroll.ts';
import { PayrollStatus } from '#staff/payroll/payrollParts.tsx';
import { Icon } from '#ui/Icon.tsx';
import { ReportTable } from '#ui/report/ReportTable.tsx';

const TEXTS = {
  id: {
    pegawai: 'Pegawai',
    jabatan: 'Jabatan',
    hadirLibur: 'Hadir/Libur',
    bruto: 'Bruto',
    potongan: 'Potongan',
    netto: 'Netto',
    status: 'Status',
  },
  en: {
    pegawai: 'Employee',
    jabatan: 'Position',
    hadirLibur: 'Present/Off',
    bruto: 'Gross',
    potongan: 'Deduction',
    netto: 'Net',
  },
} satisfies TextDictionary;

const hrefOf = ({ id }: PayrollSlipSummary) => `/employees/payroll/slip?id=${encodeURIComponent(id)}`;

/** The payslips of one period, each of which leads to its own page. */
export function PayrollSlipList({ slips }: { slips: PayrollSlipSummary[] }) {
  const t = useT(TEXTS);
  return (
    <>
      <ul className="divide-y divide-line overflow-hidden rounded-card border border-line bg-surface shadow-card lg:hidden">
        {slips.map((slip) => (
          <li key={slip.id}>
            <Link to={hrefOf(slip)} className="flex items-center gap-3 px-4 py-3">
              <div className="min-w-0 flex-1">
                <p className="flex flex-wrap items-center gap-x-2 font-semibold">
                  <span className="min-w-0 break-words">{slip.employeeName}</span>
                  <PayrollStatus status={slip.status} />
                </p>
                <p className="text-small text-ink-soft">{positionLabel(slip.position)}</p>
              </div>
              <span className="numeric font-semibold whitespace-nowrap">{formatRupiah(slip.netAmount)}</span>
              <Icon name="solar:alt-arrow-right-linear" className="size-4 shrink-0 text-ink-faint" />
            </Link>
          </li>
        ))}
      </ul>
      <div className="rounded-card border border-line bg-surface px-5 py-2 shadow-card max-lg:hidden">
        <ReportTable
          rows={slips}
          rowKey={({ id }) => id}
          columns={[
            {
              head: t('pegawai'),
              value: ({ employeeName }) => employeeName,
              cell: (slip) => (
                <Link
                  to={hrefOf(slip)}
                  className="-my-2.5 block py-2.5 font-semibold text-accent hover:underline"
                >
                  {slip.employeeName}
                </Link>
              ),
            },
            { head: t('jabatan'), value: ({ position }) => positionLabel(position) },
            {
              head: t('hadirLibur'),
              kind: 'number',
              value: ({ daysPresent }) => daysPresent,
              cell: (slip) => `${formatNumber(slip.daysPresent)}/${formatNumber(slip.daysOff)}`,
            },
            { head: t('bruto'), kind: 'money', value: ({ grossAmount }) => grossAmount },
            {
              head: t('potongan'),
              kind: 'money',
              value: ({ deductionAmount }) => deductionAmount,
              cell: ({ deductionAmount }) =>
                deductionAmount > 0 ? `-${formatRupiah(deductionAmount)}` : '–',
            },
            { head: t('netto'), kind: 'money', value: ({ netAmount }) => netAmount },
            {
              head: t('status'),
              value: ({ status }) => status,
              cell: ({ status }) => <PayrollStatus status={status} />,
            },
          ]}
        />
      </div>
    </>
  );
}
