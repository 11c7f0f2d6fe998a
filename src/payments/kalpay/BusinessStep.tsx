import { CATEGORY_OPTIONS, digitsOf } from '#payments/kalpay/registration.ts';
import type { Registration } from '#payments/kalpay.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { TextField } from '#ui/fields/TextField.tsx';

interface BusinessStepProps {
  form: Registration;
  set: (changed: Partial<Registration>) => void;
}

export function BusinessStep({ form, set }: BusinessStepProps) {
  return (
    <>
      <TextField
        label="Nama lengkap / usaha"
        value={form.legalName}
        onChange={(legalName) => set({ legalName })}
      />
      {form.entityType === 'perorangan' && (
        <TextField
          label="NIK (16 digit)"
          inputMode="numeric"
          value={form.nik}
          onChange={(text) => set({ nik: digitsOf(text).slice(0, 16) })}
        />
      )}
      <TextField
        label="NPWP (opsional)"
        inputMode="numeric"
        value={form.npwp}
        onChange={(npwp) => set({ npwp })}
      />
      {form.entityType === 'badan_usaha' && (
        <TextField label="NIB" inputMode="numeric" value={form.nib} onChange={(nib) => set({ nib })} />
      )}
      <TextField label="Alamat" rows={3} value={form.address} onChange={(address) => set({ address })} />
      <FormField label="Kategori usaha">
        <SearchableSelect
          options={CATEGORY_OPTIONS}
          value={form.category}
          onChange={(category) => set({ category })}
          placeholder="Pilih kategori"
        />
      </FormField>
      <TextField
        label="Situs web (opsional)"
        inputMode="url"
        value={form.websiteUrl}
        onChange={(websiteUrl) => set({ websiteUrl })}
      />
      <TextField label="Nomor HP" inputMode="tel" value={form.phone} onChange={(phone) => set({ phone })} />
    </>
  );
}
