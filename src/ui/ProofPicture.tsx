import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: { bukti: 'Bukti transfer', perbesar: 'Lihat bukti transfer' },
  en: { bukti: 'Transfer proof', perbesar: 'View transfer proof' },
} satisfies TextDictionary;

/** The picture by which a buyer shows a transfer; a press shows it whole. */
export function ProofPicture({ src, className }: { src: string; className?: string }) {
  const t = useT(TEXTS);
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <button
        type="button"
        aria-label={t('perbesar')}
        onClick={() => setOpen(true)}
        className={cn('size-24 shrink-0 overflow-hidden rounded-control border border-line', className)}
      >
        <img src={src} alt="" loading="lazy" className="size-full object-cover" />
      </button>
      {isOpen && <ProofViewer src={src} onClose={() => setOpen(false)} />}
    </>
  );
}

export function ProofViewer({ src, onClose }: { src: string; onClose: () => void }) {
  const t = useT(TEXTS);
  return (
    <Modal isOpen onClose={onClose} title={t('bukti')} size="lg">
      <img src={src} alt={t('bukti')} className="mx-auto max-h-[75dvh] rounded-control" />
    </Modal>
  );
}
