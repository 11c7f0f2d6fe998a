import { type TextDictionary, useT } from '#core/lang.tsx';
import type { DoorToDoorLocation, DoorToDoorLocationInput } from '#staff/commissions/commissions.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { Field } from '#ui/fields/Field.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { bindFields } from '#ui/forms/bindFields.ts';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { usePageEntries } from '#ui/forms/usePageEntries.ts';

const TEXTS = {
  id: {
    tambah: 'Tambah Lokasi Baru',
    ubah: 'Ubah Lokasi',
    nama: 'Nama Lokasi',
    contoh: 'mis. Perumahan Griya Asri Blok C',
    komisi: 'Nominal Komisi / Kunjungan',
    transport: 'Nominal Transport / Kunjungan',
  },
  en: {
    tambah: 'Add New Location',
    ubah: 'Edit Location',
    nama: 'Location Name',
    contoh: 'e.g. Griya Asri Housing Block C',
    komisi: 'Commission Amount / Visit',
    transport: 'Transport Amount / Visit',
  },
} satisfies TextDictionary;

interface DoorToDoorLocationFormProps {
  /** The location to change; a new one without it. */
  location?: DoorToDoorLocation;
  onSave: (location: DoorToDoorLocationInput) => Promise<unknown>;
  onClose: () => void;
}

export function DoorToDoorLocationForm({ location, onSave, onClose }: DoorToDoorLocationFormProps) {
  const t = useT(TEXTS);
  const [form, setForm, kept] = usePageEntries(location ? undefined : 'new-door-to-door-location', () => ({
    name: location?.name ?? '',
    commissionAmount: location?.commissionAmount ?? 0,
    transportAmount: location?.transportAmount ?? 0,
  }));
  const { bind } = bindFields(form, setForm);
  const name = form.name.trim();

  return (
    <FormDialog
      title={t(location ? 'ubah' : 'tambah')}
      size="sm"
      disabled={!name}
      onSave={() => onSave({ ...form, name })}
      onClose={onClose}
      kept={kept}
    >
      <TextField {...bind('name')} label={t('nama')} required placeholder={t('contoh')} />
      <Field as={CurrencyInput} {...bind('commissionAmount')} label={t('komisi')} />
      <Field as={CurrencyInput} {...bind('transportAmount')} label={t('transport')} />
    </FormDialog>
  );
}
