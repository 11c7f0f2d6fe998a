import { useState } from 'react';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { TOPUPS_KEY, topupsApi, type WalletTopupRequest } from '#online/wallets/topups.ts';
import { FormDialog } from '#ui/FormDialog.tsx';
import { TextField } from '#ui/TextField.tsx';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    judul: 'Tolak Top Up',
    alasan: 'Alasan penolakan (opsional)',
    tolak: 'Tolak',
    ditolak: 'Top up ditolak',
  },
  en: {
    judul: 'Reject Top-Up',
    alasan: 'Reason for rejection (optional)',
    tolak: 'Reject',
    ditolak: 'Top-up rejected',
  },
} satisfies TextDictionary;

export function RejectTopupForm({ topup, onClose }: { topup: WalletTopupRequest; onClose: () => void }) {
  const t = useT(TEXTS);
  const [note, setNote] = useState('');
  const reject = useWrite(
    (reason: string) => topupsApi.reject(topup.id, reason.trim() || undefined),
    TOPUPS_KEY,
    { done: t('ditolak') },
  );
  return (
    <FormDialog
      title={t('judul')}
      saveLabel={t('tolak')}
      onSave={() => reject.mutateAsync(note)}
      onClose={onClose}
    >
      <p className="text-ink-soft">
        {[formatRupiah(topup.amount), topup.customerName].filter(Boolean).join(' · ')}
      </p>
      <TextField label={t('alasan')} value={note} onChange={setNote} rows={3} autoFocus />
    </FormDialog>
  );
}
