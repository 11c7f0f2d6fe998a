import { type FormEvent, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PayrollSlipLine } from '#staff/payroll/payroll.ts';
import { Button } from '#ui/Button.tsx';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';

const TEXTS = {
  id: { simpan: 'Simpan', batal: 'Batal' },
  en: { simpan: 'Save', batal: 'Cancel' },
} satisfies TextDictionary;

interface EarningLineFormProps {
  line: PayrollSlipLine;
  isSaving: boolean;
  onSave: (amount: number) => void;
  onCancel: () => void;
}

/** Another amount for one line of a payslip, in the line's place. */
export function EarningLineForm({ line, isSaving, onSave, onCancel }: EarningLineFormProps) {
  const t = useT(TEXTS);
  const [amount, setAmount] = useState(line.amount);

  function submit(event: FormEvent) {
    event.preventDefault();
    if (!isSaving) onSave(amount);
  }
  return (
    <form noValidate onSubmit={submit} className="flex flex-col gap-2 rounded-control bg-surface-muted p-3">
      {line.label}
      <div className="flex flex-wrap gap-2">
        <div className="w-full md:w-auto md:flex-1">
          <CurrencyInput aria-label={line.label} value={amount} onChange={setAmount} autoFocus />
        </div>
        <Button disabled={isSaving} onClick={onCancel}>
          {t('batal')}
        </Button>
        <Button type="submit" look="primary" busy={isSaving}>
          {t('simpan')}
        </Button>
      </div>
    </form>
  );
}
