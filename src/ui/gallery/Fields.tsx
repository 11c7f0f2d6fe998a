import { useState } from 'react';
import {
  ChevronRightIcon,
  EditIcon,
  GlobeIcon,
  LayersIcon,
  MinusIcon,
  OpnameIcon,
  PlusIcon,
  PowerIcon,
  TrashIcon,
} from '#ui/ActionIcons.tsx';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { Field } from '#ui/fields/Field.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { TextField } from '#ui/fields/TextField.tsx';
import { bindFields } from '#ui/forms/bindFields.ts';

export default function Fields() {
  const [form, setForm] = useState({ name: '', notes: '', cost: 12_500 });
  const { bind } = bindFields(form, setForm);
  return (
    <div className="grid gap-4 md:grid-cols-2">
      <TextField {...bind('name')} label="Nama produk" required placeholder="Contoh: Kopi susu" />
      <Field as={CurrencyInput} {...bind('cost')} label="Harga modal" note="Harga beli terakhir" />
      <FormField label="Barcode" required error="Barcode ini sudah dipakai produk lain">
        <input className={inputClass} defaultValue="8991234567890" />
      </FormField>
      <TextField {...bind('notes')} label="Keterangan" rows={3} placeholder="Catatan untuk pembeli" />
      <FormField label="Jenis">
        <select className={inputClass}>
          <option>Barang</option>
          <option>Jasa</option>
        </select>
      </FormField>
      <FormField label="Kode toko">
        <input className={inputClass} disabled value="WRG-0012" />
      </FormField>
      <FormField label="Jam buka">
        <div className="flex gap-2">
          <input type="time" aria-label="Dari" className={inputClass} defaultValue="08:00" />
          <input type="time" aria-label="Sampai" className={inputClass} defaultValue="21:00" />
        </div>
      </FormField>
      <div className="flex flex-wrap items-center gap-3 md:col-span-2">
        <EditIcon />
        <GlobeIcon />
        <LayersIcon />
        <MinusIcon />
        <OpnameIcon />
        <PlusIcon />
        <PowerIcon />
        <TrashIcon />
        <ChevronRightIcon />
      </div>
    </div>
  );
}
