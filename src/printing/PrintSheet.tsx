import { type ReactNode, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { isNativePrint } from '#printing/nativePrint.ts';
import { pageSize } from '#printing/pageSize.ts';
import { type Paper, paperPage, savePaper } from '#printing/paper.ts';
import { printHtmlViaIframe } from '#printing/printHtml.ts';
import { Button } from '#ui/Button.tsx';
import { DialogButtons } from '#ui/overlays/DialogButtons.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: { cetak: 'Cetak', unduhPdf: 'Unduh PDF', menyiapkan: 'Menyiapkan…', gagalPdf: 'Gagal membuat PDF' },
  en: {
    cetak: 'Print',
    unduhPdf: 'Download PDF',
    menyiapkan: 'Preparing…',
    gagalPdf: 'Failed to create PDF',
  },
} satisfies TextDictionary;

/** Below this width the columns of an A4 sheet would crush the names. */
const NARROWEST_SHEET = 640;
const PIXELS_PER_MM = 96 / 25.4;

interface PrintSheetProps {
  title: string;
  paper: Paper;
  /** What to know before printing; it isn't printed. */
  note?: ReactNode;
  onClose: () => void;
}

/** Shows a document as it will be on paper, to print or to save. */
export function PrintSheet({ title, paper, note, onClose }: PrintSheetProps) {
  const t = useT(TEXTS);
  const [isPreparing, setPreparing] = useState(false);

  async function save() {
    setPreparing(true);
    try {
      await savePaper(paper);
    } catch {
      toast.error(t('gagalPdf'));
    } finally {
      setPreparing(false);
    }
  }

  const footer = (
    <DialogButtons>
      <Button icon="solar:download-minimalistic-linear" busy={isPreparing} onClick={save}>
        {t(isPreparing ? 'menyiapkan' : 'unduhPdf')}
      </Button>
      {/* The phone app has no print dialog. */}
      {!isNativePrint() && (
        <Button
          look="primary"
          icon="solar:printer-linear"
          onClick={() => printHtmlViaIframe(paperPage(paper))}
        >
          {t('cetak')}
        </Button>
      )}
    </DialogButtons>
  );

  return (
    <Modal isOpen onClose={onClose} title={title} size="xl" footer={footer}>
      {note && <p className="mb-3 text-small text-ink-soft">{note}</p>}
      <Sheet paper={paper} />
    </Modal>
  );
}

/** A white sheet; a phone shows its whole width, made smaller. */
function Sheet({ paper }: { paper: Paper }) {
  const box = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState(1);
  const html = useMemo(() => ({ __html: paper.html }), [paper.html]);
  const { width, margin } = pageSize(paper.page);
  const narrowest = Math.min(NARROWEST_SHEET, width * PIXELS_PER_MM);

  useLayoutEffect(() => {
    const resize = () => setZoom(Math.min(1, box.current!.clientWidth / narrowest));
    resize();
    window.addEventListener('resize', resize);
    return () => window.removeEventListener('resize', resize);
  }, [narrowest]);

  return (
    <div ref={box} className="mx-auto" style={{ maxWidth: `min(47.5rem, ${width}mm)` }}>
      <style>{paper.css}</style>
      <div
        style={{ zoom, minWidth: narrowest, padding: `min(1.5rem, ${margin}mm)` }}
        className="rounded-control bg-surface shadow-card outline outline-line"
        // biome-ignore lint/security/noDangerouslySetInnerHtml: a paper's builder escapes every text
        dangerouslySetInnerHTML={html}
      />
    </div>
  );
}
