import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useOpeningDraft } from '#online/setup/useOpeningDraft.ts';

const TEXTS = {
  id: {
    belumSelesai: 'Pendaftaran toko online belum selesai: alamat pengirim belum tersimpan.',
    lanjutkan: 'Lanjutkan',
  },
  en: {
    belumSelesai: "The online store's registration is not finished: the sender address is not saved yet.",
    lanjutkan: 'Continue',
  },
} satisfies TextDictionary;

/** Leads back to an opening of the shop that stopped half-way on this device. */
export function UnfinishedOpening() {
  const t = useT(TEXTS);
  if (!useOpeningDraft().draft.isStarted) return null;
  return (
    <p className="flex items-center gap-3 rounded-control bg-warning-soft pl-4 text-small">
      <span className="flex-1 py-3">{t('belumSelesai')}</span>
      <Link to="/online-onboarding" className="flex h-11 items-center px-4 font-semibold text-accent">
        {t('lanjutkan')}
      </Link>
    </p>
  );
}
