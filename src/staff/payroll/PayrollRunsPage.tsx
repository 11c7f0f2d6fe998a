import { useState } from 'react';
import { useNavigate } from 'react-router';
import { formatRupiahSpaced } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { COMMISSION_ENTRIES_KEY } from '#staff/commissions/commissions.ts';
import { PAYROLL_RUNS_KEY, type PayrollRun, payrollApi } from '#staff/payroll/payroll.ts';
import { PayrollStatus, periodText } from '#staff/payroll/payrollParts.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const NewPayrollRunDialog = lazyPart(
  async () => (await import('#staff/payroll/NewPayrollRunDialog.tsx')).NewPayrollRunDialog,
);
const ConfirmDialog = lazyPart(async () => (await import('#ui/overlays/ConfirmDialog.tsx')).ConfirmDialog);

const TEXTS = {
  id: {
    judul: 'Slip Gaji',
    pegawai: 'Pegawai',
    noun: 'periode gaji',
    buat: 'Buat Periode',
    periode: 'Periode',
    rentang: 'Rentang Tanggal',
    status: 'Status',
    total: 'Total',
    hapus: 'Hapus',
    tanya: 'Hapus periode "{label}"?',
    tanyaDesc:
      'Komisi yang sudah tertagih di slip-slip periode ini akan dikembalikan ke status pending. Hanya periode berstatus draft yang bisa dihapus.',
    dibuat: 'Periode gaji dibuat',
    dihapus: 'Periode gaji dihapus',
    buatPertama: 'Buat periode pertama untuk menghitung slip gaji semua pegawai aktif.',
  },
  en: {
    judul: 'Payroll Slips',
    pegawai: 'Employees',
    noun: 'payroll periods',
    buat: 'Create Period',
    periode: 'Period',
    rentang: 'Date Range',
    hapus: 'Delete',
    tanya: 'Delete period "{label}"?',
    tanyaDesc:
      "Commission already claimed by this period's slips will be returned to pending. Only draft periods can be deleted.",
    dibuat: 'Payroll period created',
    dihapus: 'Payroll period deleted',
    buatPertama: 'Create the first period to calculate payroll slips for all active employees.',
  },
} satisfies TextDictionary;

/** Sixteen years of months. */
const MOST = 200;

export default function PayrollRunsPage() {
  const t = useT(TEXTS);
  const navigate = useNavigate();
  const list = usePagedList({
    key: PAYROLL_RUNS_KEY,
    all: () => payrollApi.runs({ page: 1, limit: MOST }),
    searchIn: ({ periodLabel }: PayrollRun) => periodLabel,
  });
  const [isCreating, setCreating] = useState(false);
  const [leaving, setLeaving] = useState<PayrollRun>();
  // A period claims commissions, and gives them back when it goes.
  const alsoChanges = [COMMISSION_ENTRIES_KEY];
  const create = useWrite(payrollApi.createRun, PAYROLL_RUNS_KEY, { done: t('dibuat'), alsoChanges });
  const remove = useWrite(payrollApi.removeRun, PAYROLL_RUNS_KEY, { done: t('dihapus'), alsoChanges });

  return (
    <>
      <ListScreen
        list={list}
        title={t('judul')}
        parent={{ label: t('pegawai'), href: '/employees' }}
        noun={t('noun')}
        rowName={(run) => run.periodLabel}
        onRow={({ id }) => void navigate(`/employees/payroll/detail?id=${encodeURIComponent(id)}`)}
        columns={[
          { head: t('periode'), cell: (run) => run.periodLabel },
          { head: t('rentang'), cell: periodText },
          { head: t('status'), cell: ({ status }) => <PayrollStatus status={status} /> },
          { head: t('total'), numeric: true, cell: (run) => formatRupiahSpaced(run.totalAmount) },
        ]}
        card={(run) => ({
          title: run.periodLabel,
          badges: <PayrollStatus status={run.status} />,
          details: [periodText(run)],
          value: formatRupiahSpaced(run.totalAmount),
        })}
        add={{ label: t('buat'), onClick: () => setCreating(true) }}
        actions={(run) =>
          run.status === 'draft'
            ? [
                {
                  label: t('hapus'),
                  icon: 'solar:trash-bin-trash-linear',
                  danger: true,
                  onClick: () => setLeaving(run),
                },
              ]
            : []
        }
        empty={{ description: t('buatPertama') }}
      />
      {isCreating && <NewPayrollRunDialog onSave={create.mutateAsync} onClose={() => setCreating(false)} />}
      {leaving && (
        <ConfirmDialog
          isOpen
          onClose={() => setLeaving(undefined)}
          title={t('tanya', { label: leaving.periodLabel })}
          description={t('tanyaDesc')}
          onConfirm={() => remove.mutate(leaving.id)}
        />
      )}
    </>
  );
}
