import { useState } from 'react';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';

const CATEGORIES = [
  'Minuman',
  'Makanan ringan',
  'Sembako',
  'Rokok',
  'Perlengkapan mandi dan cuci untuk rumah tangga besar',
  'Pulsa',
  'Es krim',
  'Alat tulis',
].map((name, index) => ({ id: index + 1, name }));

const STATUSES = [
  { id: 'aktif', name: 'Aktif' },
  { id: 'nonaktif', name: 'Nonaktif' },
];

export default function Selects() {
  const [category, setCategory] = useState<number | ''>(5);
  const [status, setStatus] = useState('');

  return (
    <form className="grid gap-4 md:grid-cols-3">
      <FormField label="Kategori">
        <SearchableSelect options={CATEGORIES} value={category} onChange={setCategory} allowClear />
      </FormField>
      <FormField label="Status" error="Pilih status lebih dulu">
        <SearchableSelect options={STATUSES} value={status} onChange={setStatus} />
      </FormField>
      <FormField label="Gudang">
        <SearchableSelect options={STATUSES} value="aktif" onChange={() => {}} disabled />
      </FormField>
    </form>
  );
}
