import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { SppgDistribution } from '#kitchen/sppgRecords.ts';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: { lihat: 'Lihat foto bukti {name}', bukti: 'Foto bukti' },
  en: { lihat: 'View the proof photo of {name}', bukti: 'Proof photo' },
} satisfies TextDictionary;

/** The photo that proves a delivery of meals; a press shows it whole, with who took them. */
export function HandoverPhoto({ allocation }: { allocation: SppgDistribution }) {
  const t = useT(TEXTS);
  const [isOpen, setOpen] = useState(false);
  const { photoUrl, titik, receivedBy, bastNo } = allocation;
  if (!photoUrl) return null;
  const name = titik?.name || '–';
  return (
    <>
      <button
        type="button"
        aria-label={t('lihat', { name })}
        onClick={() => setOpen(true)}
        className="size-11 shrink-0 overflow-hidden rounded-control"
      >
        <img src={photoUrl} alt="" className="size-full object-cover" />
      </button>
      {isOpen && (
        <Modal isOpen onClose={() => setOpen(false)} title={name} size="lg">
          <p className="mb-3 text-body text-ink-soft">
            {[receivedBy, bastNo && `BAST: ${bastNo}`].filter(Boolean).join(' · ')}
          </p>
          <img src={photoUrl} alt={t('bukti')} className="mx-auto max-h-[70dvh] rounded-control" />
        </Modal>
      )}
    </>
  );
}
