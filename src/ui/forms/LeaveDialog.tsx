import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { DialogButtons } from '#ui/overlays/DialogButtons.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: {
    judul: 'Buang perubahan?',
    penjelasan: 'Isian yang belum disimpan akan hilang.',
    buang: 'Buang',
    lanjut: 'Lanjut mengisi',
  },
  en: {
    judul: 'Discard changes?',
    penjelasan: "What you haven't saved will be lost.",
    buang: 'Discard',
    lanjut: 'Keep editing',
  },
} satisfies TextDictionary;

interface LeaveDialogProps {
  onStay: () => void;
  onLeave: () => void;
  /** The way back is held already. */
  ignoresBack?: boolean;
}

/** Asks before a form is left whose entries were changed. */
export function LeaveDialog({ onStay, onLeave, ignoresBack }: LeaveDialogProps) {
  const t = useT(TEXTS);
  return (
    <Modal isOpen onClose={onStay} title={t('judul')} size="sm" ignoresBack={ignoresBack}>
      <p className="mb-5 text-ink-soft">{t('penjelasan')}</p>
      <DialogButtons>
        <Button onClick={onLeave}>{t('buang')}</Button>
        <Button look="primary" onClick={onStay}>
          {t('lanjut')}
        </Button>
      </DialogButtons>
    </Modal>
  );
}
