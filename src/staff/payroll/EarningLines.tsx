import { useState } from 'react';
import { formatRupiahSpaced } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  PAYROLL_RUNS_KEY,
  PAYROLL_SLIPS_KEY,
  type PayrollSlip,
  type PayrollSlipLine,
  payrollApi,
} from '#staff/payroll/payroll.ts';
import { Button } from '#ui/Button.tsx';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: {
    ubah: 'Ubah nominal baris ini: {label}',
    simpan: 'Simpan',
    batal: 'Batal',
    diperbarui: 'Nominal baris diperbarui',
  },
  en: {
    ubah: "Edit this line's amount: {label}",
    simpan: 'Save',
    batal: 'Cancel',
    diperbarui: 'Line amount updated',
  },
} satisfies TextDictionary;

interface EarningLinesProps {
  slip: PayrollSlip;
  /** Told while a line is open or being saved: the slip can't be final before that. */
  onEditing: (isEditing: boolean) => void;
}

/** What a payslip adds up. While it is a draft, each amount can be corrected. */
export function EarningLines({ slip, onEditing }: EarningLinesProps) {
  const t = useT(TEXTS);
  const [edited, setEdited] = useState<PayrollSlipLine>();
  const adjust = useWrite(payrollApi.adjustLine, PAYROLL_SLIPS_KEY, {
    done: t('diperbarui'),
    alsoChanges: [PAYROLL_RUNS_KEY],
  });
  function edit(line?: PayrollSlipLine) {
    setEdited(line);
    onEditing(line !== undefined);
  }

  return (
    <ul className="flex flex-col gap-1 text-body">
      {slip.lines
        .filter(({ section }) => section === 'earning')
        .map((line) =>
          line.id === edited?.id ? (
            <li key={line.id} className="flex flex-col gap-2 rounded-control bg-surface-muted p-3">
              {line.label}
              <div className="flex flex-wrap gap-2">
                <CurrencyInput
                  aria-label={line.label}
                  className="min-w-32 flex-1"
                  value={edited.amount}
                  onChange={(amount) => setEdited({ ...edited, amount })}
                />
                <Button disabled={adjust.isPending} onClick={() => edit(undefined)}>
                  {t('batal')}
                </Button>
                <Button
                  look="primary"
                  busy={adjust.isPending}
                  onClick={() =>
                    adjust.mutate(
                      { slipId: slip.id, lineId: line.id, amount: edited.amount },
                      { onSuccess: () => edit(undefined) },
                    )
                  }
                >
                  {t('simpan')}
                </Button>
              </div>
            </li>
          ) : (
            <li key={line.id} className="flex min-h-11 items-center gap-2">
              <span className="min-w-0 flex-1 break-words">{line.label}</span>
              <span className="numeric whitespace-nowrap">{formatRupiahSpaced(line.amount)}</span>
              {slip.status === 'draft' && (
                <IconButton
                  icon="solar:pen-2-linear"
                  iconClassName="size-4"
                  label={t('ubah', { label: line.label })}
                  disabled={adjust.isPending}
                  onClick={() => edit(line)}
                />
              )}
            </li>
          ),
        )}
    </ul>
  );
}
