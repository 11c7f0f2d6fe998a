import { getSavedPrinter, isNativePrint } from '#printing/nativePrint.ts';
import { printReceipt } from '#printing/printReceipt.ts';
import type { ReceiptData } from '#printing/receiptData.ts';

/** "no-printer" inside the phone app before one is set up; "dialog" when the browser has taken over. */
export async function printBill(bill: ReceiptData): Promise<'sent' | 'dialog' | 'no-printer'> {
  if (isNativePrint() && !getSavedPrinter()) return 'no-printer';
  return (await printReceipt(bill)) ? 'sent' : 'dialog';
}
