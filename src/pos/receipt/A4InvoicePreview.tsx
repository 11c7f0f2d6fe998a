import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import {
  A4_INVOICE_CSS,
  buildA4InvoiceHtml,
  buildA4InvoicePage,
  downloadA4InvoicePdf,
} from '#printing/a4Invoice.ts';
import { isNativePrint } from '#printing/nativePrint.ts';
import { printHtmlViaIframe } from '#printing/printHtml.ts';
import type { ReceiptData } from '#printing/receiptData.ts';
import { Button } from '#ui/Button.tsx';
import { Modal } from '#ui/Modal.tsx';
import { toast } from '#ui/toast.ts';

const TEXTS = {
  id: {
    invoice: 'Invoice',
    cetak: 'Cetak',
    unduhPdf: 'Unduh PDF',
    menyiapkan: 'Menyiapkan…',
    gagalPdf: 'Gagal membuat PDF',
  },
  en: {
    invoice: 'Invoice',
    cetak: 'Print',
    unduhPdf: 'Download PDF',
    menyiapkan: 'Preparing…',
    gagalPdf: 'Failed to create PDF',
  },
} satisfies TextDictionary;

/** Below this width the columns would crush the names. */
const NARROWEST_SHEET = 640;

interface A4InvoicePreviewProps {
  data: ReceiptData;
  onClose: () => void;
}

/** The invoice as it will be on paper. */
export function A4InvoicePreview({ data, onClose }: A4InvoicePreviewProps) {
  const t = useT(TEXTS);
  const [isPreparing, setPreparing] = useState(false);

  async function download() {
    setPreparing(true);
    try {
      await downloadA4InvoicePdf(data);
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
        onClick={download}
      >
        {t(isPreparing ? 'menyiapkan' : 'unduhPdf')}
      </Button>
      {/* The phone app has no print dialog. */}
      {!isNativePrint() && (
        <Button
          look="primary"
          icon="solar:printer-linear"
          className="flex-1 md:flex-none"
          onClick={() => printHtmlViaIframe(buildA4InvoicePage(data))}
        >
          {t('cetak')}
        </Button>
      )}
    </div>
  );

  return (
    <Modal isOpen onClose={onClose} title={t('invoice')} size="xl" footer={footer}>
      <InvoiceSheet data={data} />
    </Modal>
  );
}

/** A white sheet; a phone shows its whole width, made smaller. */
function InvoiceSheet({ data }: { data: ReceiptData }) {
  const box = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState(1);
  const html = useMemo(() => ({ __html: buildA4InvoiceHtml(data) }), [data]);

  useLayoutEffect(() => {
    const resize = () => setZoom(Math.min(1, box.current!.clientWidth / NARROWEST_SHEET));
    resize();
    window.addEventListener('resize', resize);
    return () => window.removeEventListener('resize', resize);
  }, []);

  return (
    <div ref={box} className="mx-auto max-w-190">
      <style>{A4_INVOICE_CSS}</style>
      <div
        style={{ zoom, minWidth: NARROWEST_SHEET }}
        className="rounded-control border border-line bg-surface p-6 shadow-card"
        // biome-ignore lint/security/noDangerouslySetInnerHtml: the builder escapes every text of the sale
        dangerouslySetInnerHTML={html}
      />
    </div>
  );
}
