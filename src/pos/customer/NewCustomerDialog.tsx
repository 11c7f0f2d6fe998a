import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { Customer, CustomerInput } from '#customers/customers.ts';
import { FormDialog } from '#ui/FormDialog.tsx';
import { FormField } from '#ui/FormField.tsx';
import { inputClass } from '#ui/inputClass.ts';

const TEXTS = {
  id: {
    judul: 'Tambah Pelanggan Baru',
    namaLabel: 'Nama',
    namaLengkapPlaceholder: 'Nama lengkap',
    noHpLabel: 'No. HP/WA',
    emailLabel: 'Email (opsional)',
    emailPlaceholder: 'siti@contoh.id',
    alamatLengkapLabel: 'Alamat Lengkap',
    alamatPlaceholder: 'Jalan, no. rumah, RT/RW, kelurahan, kota…',
    errorNamaPhone: 'Nama dan nomor HP/WA wajib diisi.',
    simpanDanPilih: 'Simpan & Pilih',
  },
  en: {
    judul: 'Add New Customer',
    namaLabel: 'Name',
    namaLengkapPlaceholder: 'Full name',
    noHpLabel: 'Phone/WA',
    emailLabel: 'Email (optional)',
    emailPlaceholder: 'siti@example.com',
    alamatLengkapLabel: 'Full Address',
    alamatPlaceholder: 'Street, house no, area, city…',
    errorNamaPhone: 'Name and phone number are required.',
    simpanDanPilih: 'Save & Select',
  },
} satisfies TextDictionary;

interface NewCustomerDialogProps {
  create: (body: CustomerInput) => Promise<Customer>;
  onCreated: (customer: Customer) => void;
  onClose: () => void;
}

/** Adds a customer while the bill waits. */
export function NewCustomerDialog({ create, onCreated, onClose }: NewCustomerDialogProps) {
  const t = useT(TEXTS);
  const [fields, setFields] = useState({ name: '', phone: '', email: '', address: '' });
  const [isIncomplete, setIncomplete] = useState(false);
  const bind = (field: keyof typeof fields) => ({
    value: fields[field],
    onChange: ({ target }: { target: { value: string } }) => setFields({ ...fields, [field]: target.value }),
  });

  async function save() {
    const name = fields.name.trim();
    const phone = fields.phone.trim();
    setIncomplete(!name || !phone);
    if (!name || !phone) throw new Error(t('errorNamaPhone'));
    const email = fields.email.trim() || undefined;
    return create({ name, phone, email, address: fields.address.trim() || undefined });
  }

  return (
    <FormDialog
      title={t('judul')}
      saveLabel={t('simpanDanPilih')}
      onSave={save}
      onSaved={onCreated}
      onClose={onClose}
    >
      <FormField label={t('namaLabel')} required>
        <input
          {...bind('name')}
          // biome-ignore lint/a11y/noAutofocus: the dialog opens to type the name
          autoFocus
          autoComplete="off"
          placeholder={t('namaLengkapPlaceholder')}
          className={inputClass}
        />
      </FormField>
      <FormField label={t('noHpLabel')} required>
        <input
          {...bind('phone')}
          type="tel"
          autoComplete="off"
          placeholder="08xx-xxxx-xxxx"
          className={inputClass}
        />
      </FormField>
      <FormField label={t('emailLabel')}>
        <input
          {...bind('email')}
          type="email"
          autoComplete="off"
          placeholder={t('emailPlaceholder')}
          className={inputClass}
        />
      </FormField>
      <FormField label={t('alamatLengkapLabel')}>
        <textarea {...bind('address')} rows={2} placeholder={t('alamatPlaceholder')} className={inputClass} />
      </FormField>
      {isIncomplete && (
        <p role="alert" className="text-small text-danger">
          {t('errorNamaPhone')}
        </p>
      )}
    </FormDialog>
  );
}
