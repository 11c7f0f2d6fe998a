import { BANK_CHANNELS } from '#payments/desk/kalpayDesk.ts';
import type { SettingsForm } from '#payments/desk/settingsForm.ts';
import { BANKS } from '#payments/kalpay.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { SwitchRow } from '#ui/fields/SwitchRow.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';

interface SettingsFieldsProps {
  form: SettingsForm;
  set: (changed: SettingsForm) => void;
}

export function SettingsFields({ form, set }: SettingsFieldsProps) {
  const rupiah = (field: string, label: string) => (
    <FormField key={field} label={label}>
      <CurrencyInput value={Number(form[field])} onChange={(amount) => set({ [field]: amount })} />
    </FormField>
  );
  const days = (field: string, label: string) => (
    <FormField key={field} label={label}>
      <DecimalInput isWhole value={Number(form[field])} onChange={(count) => set({ [field]: count ?? 0 })} />
    </FormField>
  );
  const grid = 'grid grid-cols-2 gap-4 md:grid-cols-4';
  return (
    <div className="flex flex-col gap-4">
      <div className="rounded-control bg-surface">
        <SwitchRow
          label="KalPay aktif"
          note="Matikan untuk menghentikan transaksi KalPay baru. Pendaftaran merchant tetap terbuka."
          value={form.enabled === true}
          onChange={(enabled) => set({ enabled })}
        />
      </div>
      <ReportCard title="Biaya Virtual Account">
        <fieldset aria-label="Biaya Virtual Account" className={grid}>
          {BANK_CHANNELS.map((bank) => rupiah(`vaFee.${bank}`, BANKS[bank]!))}
        </fieldset>
        <div className={grid}>
          <FormField label="Biaya QRIS">
            <DecimalInput
              suffix="%"
              value={Number(form.qrisFeePct)}
              onChange={(percent) => set({ qrisFeePct: percent ?? 0 })}
            />
          </FormField>
        </div>
      </ReportCard>
      <ReportCard title="Lama settlement per kanal (hari)">
        <fieldset
          aria-label="Lama settlement per kanal (hari)"
          className="grid grid-cols-2 gap-4 lg:grid-cols-5"
        >
          {BANK_CHANNELS.map((bank) => days(`settlementDays.${bank}`, BANKS[bank]!))}
          {days('settlementDays.qris', 'QRIS')}
        </fieldset>
      </ReportCard>
      <div className="grid gap-4 rounded-card border border-line bg-surface p-4 shadow-card md:grid-cols-3 md:p-5">
        {days('holdDays', 'Masa tahan pencairan (hari)')}
        {rupiah('perTxMax', 'Maks per transaksi')}
        {rupiah('dailyCap', 'Batas harian')}
        {rupiah('monthlyCap', 'Batas bulanan')}
        {rupiah('minPayout', 'Minimal pencairan')}
        {rupiah('payoutFee', 'Biaya pencairan')}
        <TextField
          label="Versi syarat & ketentuan"
          value={String(form.termsVersion)}
          onChange={(termsVersion) => set({ termsVersion })}
        />
      </div>
    </div>
  );
}
