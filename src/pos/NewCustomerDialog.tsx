import { type FormEvent, useId, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { Customer } from '#pricing/customers.ts';
import type { useCustomerWrites } from '#pricing/useCustomers.ts';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/FormField.tsx';
import { inputClass } from '#ui/inputClass.ts';
import { Modal } from '#ui/Modal.tsx';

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
    batal: 'Batal',
    menyimpan: 'Menyimpan…',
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
    batal: 'Cancel',
    menyimpan: 'Saving…',
    simpanDanPilih: 'Save & Select',
  },
} satisfies TextDictionary;

interface NewCustomerDialogProps {
  create: ReturnType<typeof useCustomerWrites>['create'];
  onCreated: (customer: Customer) => void;
  onClose: () => void;
}

/** Adds a customer while the bill waits. */
export function NewCustomerDialog({ create, onCreated, onClose }: NewCustomerDialogProps) {
  const t = useT(TEXTS);
  const formId = useId();
  const [fields, setFields] = useState({ name: '', phone: '', email: '', address: '' });
  const [isIncomplete, setIncomplete] = useState(false);
  const bind = (field: keyof typeof fields) => ({
    value: fields[field],
    onChange: ({ target }: { target: { value: string } }) => setFields({ ...fields, [field]: target.value }),
  });

  function save(event: FormEvent) {
    event.preventDefault();
    const name = fields.name.trim();
    const phone = fields.phone.trim();
    setIncomplete(!name || !phone);
    if (!name || !phone || create.isPending) return;
    create.mutate(
      {
        name,
        phone,
        email: fields.email.trim() || undefined,
        address: fields.address.trim() || undefined,
      },
      { onSuccess: onCreated },
    );
  }

  return (
    <Modal
      isOpen
      onClose={onClose}
      title={t('judul')}
      closeOnBackdrop={!create.isPending}
      footer={
        <div className="flex gap-3">
          <Button className="flex-1" onClick={onClose}>
            {t('batal')}
          </Button>
          <Button type="submit" form={formId} look="primary" className="flex-2" busy={create.isPending}>
            {t(create.isPending ? 'menyimpan' : 'simpanDanPilih')}
          </Button>
        </div>
      }
    >
      <form id={formId} noValidate onSubmit={save} className="flex flex-col gap-4">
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
          <textarea
            {...bind('address')}
            rows={2}
            placeholder={t('alamatPlaceholder')}
            className={inputClass}
          />
        </FormField>
        {isIncomplete && (
          <p role="alert" className="text-small text-danger">
            {t('errorNamaPhone')}
          </p>
        )}
      </form>
    </Modal>
  );
}
