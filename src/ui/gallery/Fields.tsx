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
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';

export default function Fields() {
  return (
    <div className="grid gap-4 md:grid-cols-2">
      <FormField label="Nama produk" required>
        <input className={inputClass} placeholder="Contoh: Kopi susu" />
      </FormField>
      <FormField label="Barcode" required error="Barcode ini sudah dipakai produk lain">
        <input className={inputClass} defaultValue="8991234567890" />
      </FormField>
      <FormField label="Keterangan">
        <textarea className={inputClass} rows={3} placeholder="Catatan untuk pembeli" />
      </FormField>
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
