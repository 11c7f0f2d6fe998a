import { type TextDictionary, useT } from '#core/lang.tsx';
import type { Customer, CustomerInput } from '#customers/customers.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { usePageEntries } from '#ui/forms/useKeptEntries.ts';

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
  const [fields, setFields, kept] = usePageEntries('new-customer-at-till', () => ({
    name: '',
    phone: '',
    email: '',
    address: '',
  }));
  const bind = (field: keyof typeof fields) => ({
    value: fields[field],
    onChange: (text: string) => setFields({ ...fields, [field]: text }),
  });
  const name = fields.name.trim();
  const phone = fields.phone.trim();

  return (
    <FormDialog
      title={t('judul')}
      saveLabel={t('simpanDanPilih')}
      problem={() =>
        name && phone ? undefined : { field: name ? 'phone' : 'name', text: t('errorNamaPhone') }
      }
      onSave={() =>
        create({
          name,
          phone,
          email: fields.email.trim() || undefined,
          address: fields.address.trim() || undefined,
        })
      }
      onSaved={onCreated}
      onClose={onClose}
      kept={kept}
    >
      <TextField
        {...bind('name')}
        name="name"
        label={t('namaLabel')}
        required
        autoFocus
        placeholder={t('namaLengkapPlaceholder')}
      />
      <FormField name="phone" label={t('noHpLabel')} required>
        <input
          type="tel"
          value={fields.phone}
          onChange={({ target }) => bind('phone').onChange(target.value)}
          autoComplete="off"
          placeholder="08xx-xxxx-xxxx"
          className={inputClass}
        />
      </FormField>
      <FormField label={t('emailLabel')}>
        <input
          type="email"
          value={fields.email}
          onChange={({ target }) => bind('email').onChange(target.value)}
          autoComplete="off"
          placeholder={t('emailPlaceholder')}
          className={inputClass}
        />
      </FormField>
      <TextField
        {...bind('address')}
        rows={2}
        label={t('alamatLengkapLabel')}
        placeholder={t('alamatPlaceholder')}
      />
    </FormDialog>
  );
}
