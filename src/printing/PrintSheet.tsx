import { type ReactNode, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { isNativePrint } from '#printing/nativePrint.ts';
import { type Paper, paperPage, savePaper } from '#printing/paper.ts';
import { printHtmlViaIframe } from '#printing/printHtml.ts';
import { Button } from '#ui/Button.tsx';
import { Modal } from '#ui/Modal.tsx';
import { toast } from '#ui/toast.ts';

const TEXTS = {
  id: { cetak: 'Cetak', unduhPdf: 'Unduh PDF', menyiapkan: 'Menyiapkan…', gagalPdf: 'Gagal membuat PDF' },
  en: {
    cetak: 'Print',
    unduhPdf: 'Download PDF',
    menyiapkan: 'Preparing…',
    gagalPdf: 'Failed to create PDF',
  },
} satisfies TextDictionary;

/** Below this width the columns would crush the names. */
const NARROWEST_SHEET = 640;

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
    <div className="flex gap-2 md:justify-end">
      <Button
        icon="solar:download-minimalistic-linear"
        className="flex-1 md:flex-none"
        busy={isPreparing}
        onClick={save}
      >
        {t(isPreparing ? 'menyiapkan' : 'unduhPdf')}
      </Button>
      {/* The phone app has no print dialog. */}
      {!isNativePrint() && (
        <Button
          look="primary"
          icon="solar:printer-linear"
          className="flex-1 md:flex-none"
          onClick={() => printHtmlViaIframe(paperPage(paper))}
        >
          {t('cetak')}
        </Button>
      )}
    </div>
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

  useLayoutEffect(() => {
    const resize = () => setZoom(Math.min(1, box.current!.clientWidth / NARROWEST_SHEET));
    resize();
    window.addEventListener('resize', resize);
    return () => window.removeEventListener('resize', resize);
  }, []);

  return (
    <div ref={box} className="mx-auto max-w-190">
      <style>{paper.css}</style>
      <div
        style={{ zoom, minWidth: NARROWEST_SHEET }}
        className="rounded-control border border-line bg-surface p-6 shadow-card"
        // biome-ignore lint/security/noDangerouslySetInnerHtml: a paper's builder escapes every text
        dangerouslySetInnerHTML={html}
      />
    </div>
  );
}
