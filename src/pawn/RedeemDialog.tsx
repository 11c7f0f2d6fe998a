import { formatNumber, formatRupiah } from '#core/format.ts';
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
    kurang: 'Kurang {amount} dari pinjaman {loan}. Barang tetap kembali ke customer.',
    lebih: '{amount} di atas estimasi.',
  },
  en: {
    judul: 'Redeem Item?',
    penjelasan:
      "The redemption amount will be frozen at today's estimate (can be corrected below for special policy cases).",
    nominal: 'Redemption Amount (leave blank = use estimate)',
    konfirmasi: 'Confirm Redemption',
    kurang: '{amount} less than the loan of {loan}. The customer still gets the item back.',
    lebih: '{amount} above the estimate.',
  },
} satisfies TextDictionary;

interface RedeemDialogProps {
  ticket: PawnTicket;
  /** As typed, also at an earlier opening. */
  amount: number;
  onAmount: (amount: number) => void;
  onClose: () => void;
}

/** The customer pays the loan back and takes the item home. */
export function RedeemDialog({ ticket, amount, onAmount, onClose }: RedeemDialogProps) {
  const t = useT(TEXTS);
  const redeem = useRedeemPawnTicket(ticket.id);
  const { loanAmount, projectedRedemption } = ticket;

  /** A missing or doubled digit can't be taken back. */
  function oddity(): string | undefined {
    if (amount > 0 && amount < loanAmount)
      return t('kurang', { amount: formatRupiah(loanAmount - amount), loan: formatRupiah(loanAmount) });
    if (projectedRedemption && amount > projectedRedemption)
      return t('lebih', { amount: formatRupiah(amount - projectedRedemption) });
    return undefined;
  }

  return (
    <FormDialog
      title={t('judul')}
      size="sm"
      keepsEntries
      saveLabel={t('konfirmasi')}
      onSave={() => redeem.mutateAsync(amount || undefined)}
      onClose={onClose}
    >
      <p className="text-body text-ink-soft">{t('penjelasan')}</p>
      <FormField label={t('nominal')} error={oddity()}>
        <CurrencyInput
          value={amount}
          onChange={onAmount}
          placeholder={formatNumber(projectedRedemption ?? 0, 0)}
        />
      </FormField>
    </FormDialog>
  );
}
