import { type TextDictionary, useT } from '#core/lang.tsx';
import type { Table, TableFields } from '#tables/tables.ts';
import { TABLE_ZONES, useTableTexts, ZONE_ICONS } from '#tables/tableTexts.ts';
import { ChoiceCards } from '#ui/fields/ChoiceCards.tsx';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { Field } from '#ui/fields/Field.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { QtyStepper } from '#ui/fields/QtyStepper.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { bindFields } from '#ui/forms/bindFields.ts';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { usePageEntries } from '#ui/forms/usePageEntries.ts';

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
  const [form, setForm, kept] = usePageEntries(table ? undefined : 'new-table', () => ({
    number: table?.number ?? null,
    name: table?.name ?? '',
    capacity: table?.capacity ?? 4,
    zone: table?.zone ?? 'indoor',
  }));
  const { bind } = bindFields(form, setForm);

  return (
    <FormDialog
      title={t(table ? 'edit' : 'tambah')}
      size="sm"
      problem={() => (form.number ? undefined : { field: 'number', text: t('nomorWajib') })}
      onSave={() => {
        // On an update, a name left out would stay.
        const name = form.name.trim() || (table ? null : undefined);
        return onSave({ ...form, number: form.number!, name }, table);
      }}
      onClose={onClose}
      kept={kept}
    >
      <Field
        as={DecimalInput}
        {...bind('number')}
        label={t('nomor')}
        required
        isWhole
        placeholder="1, 2, 3..."
      />
      <TextField {...bind('name')} label={t('label')} placeholder={t('contohLabel')} />
      <FormField label={t('kapasitas')} required>
        <QtyStepper {...bind('capacity')} label={t('kapasitas')} max={MOST_SEATS} />
      </FormField>
      <FormField label={t('zona')} required>
        <ChoiceCards
          {...bind('zone')}
          label={t('zona')}
          className="grid-cols-2"
          options={TABLE_ZONES.map((value) => ({
            value,
            title: texts.zone(value),
            sign: ZONE_ICONS[value],
          }))}
        />
      </FormField>
    </FormDialog>
  );
}
