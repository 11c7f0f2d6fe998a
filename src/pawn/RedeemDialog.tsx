import { useState } from 'react';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PawnTicket } from '#pawn/pawnTickets.ts';
import { useRedeemPawnTicket } from '#pawn/usePawnTickets.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Tebus Barang?',
    penjelasan:
      'Nominal tebus akan dibekukan sesuai estimasi saat ini (bisa dikoreksi di bawah bila ada kebijakan khusus).',
    nominal: 'Nominal Tebus (kosongkan = pakai estimasi)',
    konfirmasi: 'Konfirmasi Tebus',
  },
  en: {
    judul: 'Redeem Item?',
    penjelasan:
      "The redemption amount will be frozen at today's estimate (can be corrected below for special policy cases).",
    nominal: 'Redemption Amount (leave blank = use estimate)',
    konfirmasi: 'Confirm Redemption',
  },
} satisfies TextDictionary;

/** The customer pays the loan back and takes the item home. */
export function RedeemDialog({ ticket, onClose }: { ticket: PawnTicket; onClose: () => void }) {
  const t = useT(TEXTS);
  const [amount, setAmount] = useState(0);
  const redeem = useRedeemPawnTicket(ticket.id);
  return (
    <FormDialog
      title={t('judul')}
      size="sm"
      saveLabel={t('konfirmasi')}
      onSave={() => redeem.mutateAsync(amount || undefined)}
      onClose={onClose}
    >
      <p className="text-body text-pretty text-ink-soft">{t('penjelasan')}</p>
      <FormField label={t('nominal')}>
        <CurrencyInput
          value={amount}
          onChange={setAmount}
          placeholder={formatNumber(ticket.projectedRedemption ?? 0, 0)}
        />
      </FormField>
    </FormDialog>
  );
}
