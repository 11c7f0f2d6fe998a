import { useState } from 'react';
import { toast } from 'sonner';
import { brandAppName, useBrand } from '#core/brand.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { buildBillReceipt, receiptIssuer } from '#pos/receiptData.ts';
import type { PosData } from '#pos/usePosData.ts';
import type { ReceiptData } from '#printing/receiptData.ts';
import { useStoreSettings } from '#settings/useStoreSettings.ts';

const TEXTS = {
  id: { dikirim: 'Tagihan dikirim ke printer', gagal: 'Gagal mencetak tagihan' },
  en: { dikirim: 'Bill sent to printer', gagal: 'Failed to print bill' },
} satisfies TextDictionary;

/** The bill of a cart that is still to be paid: on paper, or as an invoice on the screen. */
export function useBillPrint(sale: PosData) {
  const t = useT(TEXTS);
  const { user } = useAuth();
  const { brand } = useBrand();
  const { settings, profile } = useStoreSettings();
  const [needsPrinter, setNeedsPrinter] = useState(false);
  const [invoice, setInvoice] = useState<ReceiptData | null>(null);

  const buildBill = (): ReceiptData =>
    buildBillReceipt(
      {
        ...receiptIssuer({ user, profile, settings }),
        logoUrl: profile?.logoUrl ?? undefined,
        poweredBy: brandAppName(brand),
      },
      sale.snapshot(),
    );

  return {
    /** The phone app has no printer yet. */
    needsPrinter,
    closePrinterHint: () => setNeedsPrinter(false),
    invoice,
    openInvoice: () => setInvoice(buildBill()),
    closeInvoice: () => setInvoice(null),

    async print() {
      try {
        const { printBill } = await import('#pos/printBill.ts');
        const outcome = await printBill(buildBill());
        if (outcome === 'no-printer') setNeedsPrinter(true);
        if (outcome === 'sent') toast.success(t('dikirim'));
      } catch (failure) {
        toast.error((failure instanceof Error && failure.message) || t('gagal'));
      }
    },
  };
}
