import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { type PawnDocumentType, pawnDocument, pawnDocumentTitle } from '#pawn/pawnDocument.ts';
import type { PawnTicket } from '#pawn/pawnTickets.ts';
import { PrintSheet } from '#printing/PrintSheet.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: {
    belumDitebus: 'Barang ini belum ditebus. Dokumen ini hanya berlaku untuk surat yang berstatus ditebus.',
  },
  en: {
    belumDitebus: "This item hasn't been redeemed yet. This document only applies to redeemed tickets.",
  },
} satisfies TextDictionary;

interface PawnDocumentSheetProps {
  type: PawnDocumentType;
  ticket: PawnTicket;
  onClose: () => void;
}

/** One of a pawn deal's papers, to print or to save. */
export function PawnDocumentSheet({ type, ticket, onClose }: PawnDocumentSheetProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const { user } = useAuth();
  const title = pawnDocumentTitle(type, lang);
  if (type === 'tanda_terima_tebus' && ticket.status !== 'redeemed')
    return (
      <Modal isOpen onClose={onClose} title={title} size="sm">
        <p className="text-body">{t('belumDitebus')}</p>
      </Modal>
    );
  const paper = pawnDocument(type, ticket, user?.store?.name ?? '', lang);
  return <PrintSheet title={title} paper={paper} onClose={onClose} />;
}
