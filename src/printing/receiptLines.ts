import { lineAmount } from '#core/money.ts';
import { noteLines, wrapText } from '#printing/printedText.ts';
import {
  paymentRows,
  printedHeaderLines,
  type ReceiptData,
  rcVisible,
  readyDay,
  receiptMoney,
  receiptQty,
  sumRows,
} from '#printing/receiptData.ts';

export type ThermalLine =
  | { kind: 'divider' }
  | { kind: 'text'; text: string }
  | { kind: 'pair'; left: string; right: string; strong?: boolean };

interface ReceiptLines {
  /** Store name and header lines, centred; empty when the store hides them. */
  heading: string[];
  banner?: string;
  body: ThermalLine[];
  /** Absent for a bill, whose closing text differs between printer and page. */
  footer?: string;
  poweredBy: string;
}

const divider: ThermalLine = { kind: 'divider' };
const pair = (left: string, right: string): ThermalLine => ({ kind: 'pair', left, right });

/** A pair that is too long for one line takes more: an amount broken in the middle reads as another one. */
function fitPair(line: ThermalLine, columns: number): ThermalLine[] {
  if (line.kind !== 'pair' || !line.right || line.left.length + 1 + line.right.length <= columns)
    return [line];
  const rest = wrapText(line.right, columns - 1);
  return [{ kind: 'text', text: line.left }, ...rest.map((piece) => pair('', piece))];
}

function saleLines(receipt: ReceiptData): ThermalLine[] {
  const { show } = receipt;
  const lines: ThermalLine[] = [];
  const addPair = (label: string, value?: string) => value && lines.push(pair(label, value));
  const addText = (label: string, value?: string) =>
    value && lines.push({ kind: 'text', text: `${label}: ${value}` });

  if (rcVisible(show, 'noStruk')) lines.push(pair(`No. ${receipt.invoiceNo}`, ''));
  lines.push(pair(receipt.dateStr, receipt.timeStr));
  addPair('Tipe', receipt.orderType);
  addPair('Tgl jadi', readyDay(receipt));
  addPair('Pelanggan', receipt.customerName);
  if (rcVisible(show, 'customerPhone')) addPair('No. HP', receipt.customerPhone);
  if (rcVisible(show, 'customerAddress')) addText('Alamat', receipt.customerAddress);
  addPair('Penerima', receipt.recipientName);
  addPair('HP Penerima', receipt.recipientPhone);
  addText('Kirim ke', receipt.shippingAddress);
  addPair('Kurir', receipt.courierName);
  if (rcVisible(show, 'outlet')) addPair('Outlet', receipt.outletName);
  if (rcVisible(show, 'kasir')) addPair('Kasir', receipt.cashier);
  return lines;
}

function itemLines(receipt: ReceiptData, columns: number): ThermalLine[] {
  return receipt.items.flatMap((item) => [
    ...[item.name, ...noteLines(item.note, columns)].map((text): ThermalLine => ({ kind: 'text', text })),
    pair(
      `${receiptQty(item.qty)} x ${receiptMoney(item.price)}`,
      receiptMoney(lineAmount(item.price, item.qty)),
    ),
  ]);
}

function bannerOf({ kind, takenBack }: ReceiptData): string | undefined {
  const text = kind === 'bill' ? 'TAGIHAN - BELUM BAYAR' : takenBack;
  return text && `*** ${text} ***`;
}

/** What a thermal receipt says, line by line; the printer job and the printable page both render it. */
export function receiptLines(receipt: ReceiptData, columns: number): ReceiptLines {
  const bill = receipt.kind === 'bill';
  return {
    heading: rcVisible(receipt.show, 'logo') ? [receipt.storeName, ...printedHeaderLines(receipt)] : [],
    banner: bannerOf(receipt),
    body: [
      divider,
      ...saleLines(receipt),
      divider,
      ...itemLines(receipt, columns),
      divider,
      ...sumRows(receipt).map((row) => pair(...row)),
      { kind: 'pair', left: 'TOTAL', right: receiptMoney(receipt.total), strong: true } as const,
      divider,
      ...(bill ? [] : [...paymentRows(receipt).map((row) => pair(...row)), divider]),
    ].flatMap((line) => fitPair(line, columns)),
    footer: bill ? undefined : (receipt.footer ?? 'Terima kasih sudah berbelanja!'),
    poweredBy: `Powered by ${receipt.poweredBy ?? 'Kalvoro POS'}`,
  };
}
