import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { PhoneInput } from '#customers/PhoneInput.tsx';
import { normalizePhone } from '#customers/phoneNumber.ts';
import type { Outlet, OutletFields } from '#settings/outlets.ts';
import { FormDialog } from '#ui/FormDialog.tsx';
import { FormField } from '#ui/FormField.tsx';
import { inputClass } from '#ui/inputClass.ts';
import { SearchableSelect } from '#ui/SearchableSelect.tsx';

const TEXTS = {
  id: {
    tambahOutlet: 'Tambah Outlet',
    editOutlet: 'Edit Outlet',
    namaOutlet: 'Nama Outlet',
    namaPlaceholder: 'mis. Pusat – Jakarta, Cabang Depok',
    namaWajib: 'Nama outlet wajib diisi',
    alamat: 'Alamat',
    alamatPlaceholder: 'mis. Jl. Melati No. 12, Depok',
    alamatWajib: 'Alamat wajib diisi',
    telepon: 'Telepon',
    status: 'Status',
    aktif: 'Aktif',
    nonaktif: 'Nonaktif',
  },
  en: {
    tambahOutlet: 'Add Outlet',
    namaOutlet: 'Outlet Name',
    namaPlaceholder: 'e.g. Main – Jakarta, Depok Branch',
    namaWajib: 'Outlet name is required',
    alamat: 'Address',
    alamatPlaceholder: 'e.g. Jl. Melati No. 12, Depok',
    alamatWajib: 'Address is required',
    telepon: 'Phone',
    aktif: 'Active',
    nonaktif: 'Inactive',
  },
} satisfies TextDictionary;

interface OutletFormProps {
  /** The outlet to change; a new one without it. */
  outlet?: Outlet;
  onSave: (body: OutletFields) => Promise<unknown>;
  onClose: () => void;
}

export function OutletForm({ outlet, onSave, onClose }: OutletFormProps) {
  const t = useT(TEXTS);
  const [form, setForm] = useState({
    name: outlet?.name ?? '',
    address: outlet?.address ?? '',
    phone: outlet?.phone ?? '',
    status: outlet?.status ?? 'active',
  });
  /** The fields that were found empty, until something is typed in them. */
  const [missing, setMissing] = useState({ name: false, address: false });
  const set = (changed: Partial<typeof form>) => setForm({ ...form, ...changed });

  async function save() {
    const name = form.name.trim();
    const address = form.address.trim();
    setMissing({ name: !name, address: !address });
    if (!name || !address) throw new Error('Required fields are empty');
    const phone = normalizePhone(form.phone);
    await onSave(
      outlet
        ? { name, address, phone: phone || null, status: form.status }
        : { name, address, ...(phone && { phone }) },
    );
  }

  return (
    <FormDialog title={t(outlet ? 'editOutlet' : 'tambahOutlet')} size="lg" onSave={save} onClose={onClose}>
      <FormField label={t('namaOutlet')} required error={missing.name ? t('namaWajib') : undefined}>
        <input
          // biome-ignore lint/a11y/noAutofocus: the dialog was opened to type this name
          autoFocus
          value={form.name}
          onChange={(event) => {
            set({ name: event.target.value });
            setMissing({ ...missing, name: false });
          }}
          placeholder={t('namaPlaceholder')}
          autoComplete="off"
          className={inputClass}
        />
      </FormField>
      <FormField label={t('alamat')} required error={missing.address ? t('alamatWajib') : undefined}>
        <textarea
          rows={2}
          value={form.address}
          onChange={(event) => {
            set({ address: event.target.value });
            setMissing({ ...missing, address: false });
          }}
          placeholder={t('alamatPlaceholder')}
          className={inputClass}
        />
      </FormField>
      <FormField label={t('telepon')}>
        <PhoneInput value={form.phone} onChange={(phone) => set({ phone })} />
      </FormField>
      {outlet && (
        <FormField label={t('status')}>
          <SearchableSelect
            searchable={false}
            options={[
              { id: 'active', name: t('aktif') },
              { id: 'inactive', name: t('nonaktif') },
            ]}
            value={form.status}
            onChange={(status) => status && set({ status })}
          />
        </FormField>
      )}
    </FormDialog>
  );
}
