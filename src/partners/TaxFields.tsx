import type { TaxField } from '#partners/whiteLabel.ts';
import { TextField } from '#ui/fields/TextField.tsx';

interface TaxFieldsProps {
  tax: Record<TaxField, string>;
  set: (changed: Partial<Record<TaxField, string>>) => void;
}

/** Whom an invoice for the partner is made out to. */
export function TaxFields({ tax, set }: TaxFieldsProps) {
  return (
    <div className="flex flex-col gap-4">
      <div className="grid gap-4 md:grid-cols-2">
        <TextField label="NPWP" value={tax.taxNpwp} onChange={(taxNpwp) => set({ taxNpwp })} />
        <TextField label="Nama sesuai NPWP" value={tax.taxName} onChange={(taxName) => set({ taxName })} />
      </div>
      <TextField
        label="Alamat sesuai NPWP"
        value={tax.taxAddress}
        onChange={(taxAddress) => set({ taxAddress })}
      />
    </div>
  );
}
