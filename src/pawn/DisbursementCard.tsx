import type { ReactNode } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { DisbursementMethod, PawnDisbursement } from '#pawn/disbursement.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';
import { FormCard } from '#ui/forms/FormCard.tsx';
import { useFieldProblem } from '#ui/forms/useFormSubmit.tsx';

const TEXTS = {
  id: {
    metode: 'Metode Penerimaan Uang (opsional)',
    cash: 'Tunai (Cash)',
    transfer: 'Transfer',
    split: 'Campuran',
    jumlahTunai: 'Jumlah Tunai',
    jumlahTransfer: 'Jumlah Transfer',
  },
  en: {
    metode: 'Disbursement Method (optional)',
    cash: 'Cash',
    split: 'Split',
    jumlahTunai: 'Cash Amount',
    jumlahTransfer: 'Transfer Amount',
  },
} satisfies TextDictionary;

const METHODS: DisbursementMethod[] = ['cash', 'transfer', 'split'];

interface DisbursementCardProps {
  /** What the form's `problem` calls it. */
  name: string;
  /** What is wrong with the parts of a split loan while they are typed. */
  error?: string;
  value: PawnDisbursement;
  onChange: (value: PawnDisbursement) => void;
  children: ReactNode;
}

/** How a loan is paid out, and what else belongs there. A second tap on a method takes it back. */
export function DisbursementCard({ name, error, value, onChange, children }: DisbursementCardProps) {
  const t = useT(TEXTS);
  const isTold = useFieldProblem(name) !== undefined;
  return (
    <FormCard title={t('metode')} name={name}>
      <fieldset aria-label={t('metode')} className="flex flex-wrap gap-2">
        {METHODS.map((method) => (
          <ToggleChip
            key={method}
            isOn={value.method === method}
            onClick={() =>
              onChange({
                method: value.method === method ? undefined : method,
                cashAmt: 0,
                transferAmt: 0,
              })
            }
          >
            {t(method)}
          </ToggleChip>
        ))}
      </fieldset>
      {value.method === 'split' && (
        <div className="grid grid-cols-2 gap-4">
          <FormField label={t('jumlahTunai')}>
            <CurrencyInput value={value.cashAmt} onChange={(cashAmt) => onChange({ ...value, cashAmt })} />
          </FormField>
          <FormField label={t('jumlahTransfer')}>
            <CurrencyInput
              value={value.transferAmt}
              onChange={(transferAmt) => onChange({ ...value, transferAmt })}
            />
          </FormField>
        </div>
      )}
      {error && !isTold && <p className="text-caption text-danger">{error}</p>}
      {children}
    </FormCard>
  );
}
