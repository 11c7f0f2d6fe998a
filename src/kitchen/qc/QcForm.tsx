import { useState } from 'react';
import { todayLocal } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { SppgPhotoUpload } from '#kitchen/SppgPhotoUpload.tsx';
import { SPPG_KEY, sppgApi } from '#kitchen/sppgApi.ts';
import { DateField } from '#ui/fields/DateField.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { SwitchLine } from '#ui/fields/SwitchLine.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';

const TEXTS = {
  id: {
    tambah: 'Catat QC',
    tanggal: 'Tanggal',
    petugas: 'Petugas',
    jamMasak: 'Jam Mulai Masak',
    batasKonsumsi: 'Batas Konsumsi',
    suhu: 'Suhu sesuai standar',
    higiene: 'Higiene & sanitasi OK',
    fisik: 'Cek fisik (warna/rasa/aroma) OK',
    sampel: 'Sampel makanan disimpan (retain)',
    catatan: 'Catatan',
    opsional: '(opsional)',
    berhasil: 'QC tersimpan',
  },
  en: {
    tambah: 'Record QC',
    tanggal: 'Date',
    petugas: 'Officer',
    jamMasak: 'Cook Start Time',
    batasKonsumsi: 'Consume Deadline',
    suhu: 'Temperature within standard',
    higiene: 'Hygiene & sanitation OK',
    fisik: 'Physical check (color/taste/smell) OK',
    sampel: 'Food sample retained',
    catatan: 'Notes',
    berhasil: 'QC saved',
    opsional: '(optional)',
  },
} satisfies TextDictionary;

/** Writes down a day's food-safety check. */
export function QcForm({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const create = useWrite(sppgApi.qcCreate, SPPG_KEY, { done: t('berhasil') });
  const [date, setDate] = useState(todayLocal);
  const [checkedBy, setCheckedBy] = useState('');
  const [times, setTimes] = useState({ cookStartAt: '', consumeDeadlineAt: '' });
  const [checks, setChecks] = useState({
    temperatureOk: false,
    hygieneOk: false,
    physicalOk: false,
    sampleRetained: false,
  });
  const [samplePhotoUrl, setPhoto] = useState<string | null>(null);
  const [isUploading, setUploading] = useState(false);
  const [notes, setNotes] = useState('');

  const on = (time: string) => (time ? `${date}T${time}` : undefined);
  const time = (field: keyof typeof times, label: string) => (
    <FormField label={label}>
      <input
        type="time"
        value={times[field]}
        onChange={(event) => setTimes({ ...times, [field]: event.target.value })}
        className={inputClass}
      />
    </FormField>
  );
  const check = (field: keyof typeof checks, label: string) => (
    <SwitchLine
      label={label}
      checked={checks[field]}
      onChange={(isOk) => setChecks({ ...checks, [field]: isOk })}
    />
  );

  return (
    <FormDialog
      title={t('tambah')}
      disabled={isUploading}
      onSave={() =>
        create.mutateAsync({
          ...checks,
          date,
          checkedBy: checkedBy.trim() || undefined,
          cookStartAt: on(times.cookStartAt),
          consumeDeadlineAt: on(times.consumeDeadlineAt),
          samplePhotoUrl: samplePhotoUrl ?? undefined,
          notes: notes || undefined,
        })
      }
      onClose={onClose}
    >
      <div className="grid grid-cols-2 gap-3">
        <FormField label={t('tanggal')}>
          <DateField value={date} onChange={setDate} allowClear={false} />
        </FormField>
        <TextField label={t('petugas')} value={checkedBy} onChange={setCheckedBy} />
        {time('cookStartAt', t('jamMasak'))}
        {time('consumeDeadlineAt', t('batasKonsumsi'))}
      </div>
      <div className="divide-y divide-line rounded-control border border-line px-3">
        {check('temperatureOk', t('suhu'))}
        {check('hygieneOk', t('higiene'))}
        {check('physicalOk', t('fisik'))}
        {check('sampleRetained', t('sampel'))}
      </div>
      {checks.sampleRetained && (
        <FormField label={t('sampel')}>
          <SppgPhotoUpload
            label={t('sampel')}
            value={samplePhotoUrl}
            onChange={setPhoto}
            onUploading={setUploading}
          />
        </FormField>
      )}
      <TextField label={t('catatan')} value={notes} onChange={setNotes} placeholder={t('opsional')} />
    </FormDialog>
  );
}
