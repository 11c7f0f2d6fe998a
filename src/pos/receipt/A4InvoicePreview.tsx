import { useMemo } from 'react';
import { a4InvoicePaper } from '#printing/a4Invoice.ts';
import { PrintSheet } from '#printing/PrintSheet.tsx';
import type { ReceiptData } from '#printing/receiptData.ts';

interface A4InvoicePreviewProps {
  data: ReceiptData;
  onClose: () => void;
}

/** The invoice as it will be on paper. */
export function A4InvoicePreview({ data, onClose }: A4InvoicePreviewProps) {
  const paper = useMemo(() => a4InvoicePaper(data), [data]);
  return <PrintSheet title="Invoice" paper={paper} onClose={onClose} />;
}
