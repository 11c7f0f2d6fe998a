import { buildDotMatrixText } from '#printing/dotMatrix.ts';
import { buildReceiptBase64 } from '#printing/escposReceipt.ts';
import {
  getQzPrinter,
  getQzThermalWidth,
  type QzPrinterKind,
  qzPrintEscposBase64,
  qzPrintText,
} from '#printing/printAgent.ts';
import { PRINTER_TEST_RECEIPT } from '#printing/printerConfig.ts';
import { printReceipt } from '#printing/printReceipt.ts';

/** Tries a printer of this computer, also before receipts are sent there. */
export async function printWebTest(kind: QzPrinterKind | 'dialog'): Promise<void> {
  const receipt = PRINTER_TEST_RECEIPT;
  if (kind === 'dialog') await printReceipt(receipt);
  else if (kind === 'dotmatrix') await qzPrintText(getQzPrinter(kind)!, buildDotMatrixText(receipt));
  else await qzPrintEscposBase64(getQzPrinter(kind)!, await buildReceiptBase64(receipt, getQzThermalWidth()));
}
