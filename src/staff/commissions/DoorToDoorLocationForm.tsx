import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { DoorToDoorLocation, DoorToDoorLocationInput } from '#staff/commissions/commissions.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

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
  const [name, setName] = useState(location?.name ?? '');
  const [commissionAmount, setCommission] = useState(location?.commissionAmount ?? 0);
  const [transportAmount, setTransport] = useState(location?.transportAmount ?? 0);

  return (
    <FormDialog
      title={t(location ? 'ubah' : 'tambah')}
      size="sm"
      disabled={!name.trim()}
      onSave={() => onSave({ name: name.trim(), commissionAmount, transportAmount })}
      onClose={onClose}
    >
      <TextField label={t('nama')} required value={name} onChange={setName} placeholder={t('contoh')} />
      <FormField label={t('komisi')}>
        <CurrencyInput value={commissionAmount} onChange={setCommission} />
      </FormField>
      <FormField label={t('transport')}>
        <CurrencyInput value={transportAmount} onChange={setTransport} />
      </FormField>
    </FormDialog>
  );
}
