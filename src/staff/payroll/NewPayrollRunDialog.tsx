import { useState } from 'react';
import { todayLocal } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { NewPayrollRun } from '#staff/payroll/payroll.ts';
import { DateField } from '#ui/DateField.tsx';
import { FormDialog } from '#ui/FormDialog.tsx';
import { FormField } from '#ui/FormField.tsx';
import { SwitchRow } from '#ui/SwitchRow.tsx';
import { TextField } from '#ui/TextField.tsx';

const TEXTS = {
  id: {
    judul: 'Buat Periode Gaji Baru',
    penjelasan:
      'Otomatis membuatkan 1 slip draft per pegawai aktif. Gaji pokok+absensi, tunjangan jabatan, dan komisi yang belum tertagih di slip lain.',
    dari: 'Dari Tanggal',
    sampai: 'Sampai Tanggal',
    terbalik: 'Tanggal akhir lebih awal dari tanggal mulai.',
    nama: 'Nama Periode (opsional)',
    contoh: 'mis. Gaji September 2026',
    thr: 'Sertakan THR',
    thrNote:
      'Estimasi dari masa kerja & rata-rata gaji sebelumnya (kalau belum ada riwayat sama sekali). Bisa dikoreksi manual per pegawai sebelum finalisasi.',
    buat: 'Buat Sekarang',
  },
  en: {
    judul: 'Create New Payroll Period',
    penjelasan:
      'Automatically creates 1 draft slip per active employee. Base pay+attendance, position allowance, and commission not yet claimed by another slip.',
    dari: 'From Date',
    sampai: 'To Date',
    terbalik: 'The end date is before the start date.',
    nama: 'Period Name (optional)',
    contoh: 'e.g. September 2026 Payroll',
    thr: 'Include THR',
    thrNote:
      'Estimated from tenure & average past pay (if no history exists yet). Can be corrected per employee before finalizing.',
    buat: 'Create Now',
  },
} satisfies TextDictionary;

interface NewPayrollRunDialogProps {
  onSave: (run: NewPayrollRun) => Promise<unknown>;
  onClose: () => void;
}

export function NewPayrollRunDialog({ onSave, onClose }: NewPayrollRunDialogProps) {
  const t = useT(TEXTS);
  const [periodEnd, setEnd] = useState(todayLocal);
  const [periodStart, setStart] = useState(`${periodEnd.slice(0, 8)}01`);
  const [label, setLabel] = useState('');
  const [includeThr, setIncludeThr] = useState(false);

  return (
    <FormDialog
      title={t('judul')}
      size="sm"
      saveLabel={t('buat')}
      problem={() => (periodEnd < periodStart ? { field: 'end', text: t('terbalik') } : undefined)}
      onSave={() => onSave({ periodStart, periodEnd, periodLabel: label.trim() || undefined, includeThr })}
      onClose={onClose}
    >
      <p className="text-small text-pretty text-ink-soft">{t('penjelasan')}</p>
      <div className="grid grid-cols-2 gap-3">
        <FormField label={t('dari')}>
          <DateField value={periodStart} onChange={setStart} allowClear={false} />
        </FormField>
        <FormField name="end" label={t('sampai')}>
          <DateField value={periodEnd} onChange={setEnd} allowClear={false} />
        </FormField>
      </div>
      <TextField label={t('nama')} value={label} onChange={setLabel} placeholder={t('contoh')} />
      <SwitchRow label={t('thr')} note={t('thrNote')} checked={includeThr} onChange={setIncludeThr} />
    </FormDialog>
  );
}
