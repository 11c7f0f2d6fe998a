import { useState } from 'react';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { DateField } from '#ui/fields/DateField.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { CardSwitch, FormCard } from '#ui/forms/FormCard.tsx';
import { FormPage } from '#ui/forms/FormPage.tsx';

export default function Forms() {
  const [price, setPrice] = useState(15000);
  const [day, setDay] = useState('');
  const [period, setPeriod] = useState(true);
  return (
    <div
      data-frame="form"
      className="-mx-4 h-180 overflow-y-auto border-y border-line bg-surface-muted px-4 contain-layout md:-mx-6 md:px-6 md:py-6"
    >
      <FormPage
        title="Tambah Diskon"
        parentLabel="Diskon"
        parentHref="/__kit"
        saveLabel="Simpan Diskon"
        // Fails after a while, so that the form stays.
        onSave={() => new Promise((_, fail) => setTimeout(fail, 1500))}
        aside={
          <FormCard
            title="Periode Berlaku"
            aside={<CardSwitch label="Tentukan periode" state="Aktif" isOn={period} onChange={setPeriod} />}
          >
            <div className="grid gap-4">
              <FormField label="Tanggal Mulai">
                <DateField value={day} onChange={setDay} aria-label="Tanggal Mulai" />
              </FormField>
              <FormField label="Tanggal Selesai">
                <DateField value="2027-03-09" onChange={setDay} allowClear={false} />
              </FormField>
            </div>
          </FormCard>
        }
      >
        <FormCard title="Informasi Diskon">
          <FormField label="Nama Diskon" required>
            <input className={inputClass} placeholder="cth. Promo Lebaran 10%" />
          </FormField>
          <FormField label="Besar Diskon" required>
            <CurrencyInput value={price} onChange={setPrice} />
          </FormField>
          <FormField label="Maksimum" error="Isi lebih dari 0">
            <CurrencyInput value={0} onChange={() => {}} error />
          </FormField>
          <div className="flex items-center gap-3">
            <CurrencyInput compact value={2500} onChange={() => {}} aria-label="Ringkas" />
            <CurrencyInput compact prefix="" value={12} onChange={() => {}} aria-label="Jumlah" />
            <CurrencyInput compact disabled value={990000} onChange={() => {}} aria-label="Terkunci" />
          </div>
        </FormCard>
      </FormPage>
    </div>
  );
}
