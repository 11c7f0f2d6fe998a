import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { Table, TableFields } from '#tables/tables.ts';
import { TABLE_ZONES, useTableTexts, ZONE_ICONS } from '#tables/tableTexts.ts';
import { ChoiceCards } from '#ui/fields/ChoiceCards.tsx';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { QtyStepper } from '#ui/fields/QtyStepper.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    tambah: 'Tambah Meja',
    edit: 'Edit Meja',
    nomor: 'Nomor Meja',
    nomorWajib: 'Nomor meja wajib diisi',
    label: 'Label Meja (opsional)',
    contohLabel: 'cth. VIP Room, Teras A...',
    kapasitas: 'Kapasitas (orang)',
    zona: 'Zona',
  },
  en: {
    tambah: 'Add Table',
    edit: 'Edit Table',
    nomor: 'Table Number',
    nomorWajib: 'Table number is required',
    label: 'Table Label (optional)',
    contohLabel: 'e.g. VIP Room, Terrace A...',
    kapasitas: 'Capacity (people)',
    zona: 'Zone',
  },
} satisfies TextDictionary;

const MOST_SEATS = 30;

interface TableFormProps {
  /** None for a new one. */
  table?: Table;
  onSave: (fields: TableFields, table?: Table) => Promise<unknown>;
  onClose: () => void;
}

export function TableForm({ table, onSave, onClose }: TableFormProps) {
  const t = useT(TEXTS);
  const texts = useTableTexts();
  const [number, setNumber] = useState<number | null>(table?.number ?? null);
  const [name, setName] = useState(table?.name ?? '');
  const [capacity, setCapacity] = useState(table?.capacity ?? 4);
  const [zone, setZone] = useState(table?.zone ?? 'indoor');

  return (
    <FormDialog
      title={t(table ? 'edit' : 'tambah')}
      size="sm"
      problem={() => (number ? undefined : { field: 'number', text: t('nomorWajib') })}
      onSave={() => {
        // On an update, a name left out would stay.
        const label = name.trim() || (table ? null : undefined);
        return onSave({ number: number!, name: label, capacity, zone }, table);
      }}
      onClose={onClose}
    >
      <FormField label={t('nomor')} required name="number">
        <DecimalInput value={number} onChange={setNumber} isWhole placeholder="1, 2, 3..." />
      </FormField>
      <TextField label={t('label')} value={name} onChange={setName} placeholder={t('contohLabel')} />
      <FormField label={t('kapasitas')} required>
        <QtyStepper label={t('kapasitas')} value={capacity} onChange={setCapacity} max={MOST_SEATS} />
      </FormField>
      <FormField label={t('zona')} required>
        <ChoiceCards
          label={t('zona')}
          className="grid-cols-2"
          options={TABLE_ZONES.map((value) => ({
            value,
            title: texts.zone(value),
            sign: ZONE_ICONS[value],
          }))}
          value={zone}
          onChange={setZone}
        />
      </FormField>
    </FormDialog>
  );
}
