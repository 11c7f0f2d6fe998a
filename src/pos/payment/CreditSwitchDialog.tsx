import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { useStoreSettingsWrites } from '#store/useStoreSettingsWrites.ts';
import { ConfirmDialog } from '#ui/overlays/ConfirmDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Bayar nanti sedang dinonaktifkan',
    untukPemilik:
      'Toko ini sedang tidak memberi kredit: "Piutang / Kredit Pelanggan" di menu Kas nonaktif. Aktifkan untuk menjual dengan pembayaran nanti.',
    untukKasir:
      'Toko ini sedang tidak memberi kredit: "Piutang / Kredit Pelanggan" di menu Kas nonaktif. Lanjutkan hanya kalau pemilik toko setuju.',
    aktifkan: 'Aktifkan dan lanjutkan',
    lanjutkan: 'Tetap lanjutkan',
  },
  en: {
    judul: 'Pay later is switched off',
    untukPemilik:
      'This store gives no credit now: "Receivables / Customer Credit" in the Cash menu is off. Switch it on to sell now and be paid later.',
    untukKasir:
      'This store gives no credit now: "Receivables / Customer Credit" in the Cash menu is off. Go on only if the owner agrees.',
    aktifkan: 'Switch on and continue',
    lanjutkan: 'Continue anyway',
  },
} satisfies TextDictionary;

interface CreditSwitchDialogProps {
  isOpen: boolean;
  onClose: () => void;
  /** The sale on credit goes on. */
  onGoOn: () => void;
}

/** Tells who sells on credit that the store has switched it off. */
export function CreditSwitchDialog({ isOpen, onClose, onGoOn }: CreditSwitchDialogProps) {
  const t = useT(TEXTS);
  const { user } = useAuth();
  const { updateSettings } = useStoreSettingsWrites();
  const isOwner = isFullAccessRole(user?.role);
  return (
    <ConfirmDialog
      isOpen={isOpen}
      onClose={onClose}
      title={t('judul')}
      description={t(isOwner ? 'untukPemilik' : 'untukKasir')}
      confirmLabel={t(isOwner ? 'aktifkan' : 'lanjutkan')}
      confirmVariant="primary"
      onConfirm={() => {
        if (isOwner) updateSettings({ enableKredit: true });
        // After this dialog has closed: the next step may open another.
        setTimeout(onGoOn);
      }}
    />
  );
}
