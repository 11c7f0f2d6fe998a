import { lineAmount, toNumber } from '#core/money.ts';
import { type Paper, savePaper } from '#printing/paper.ts';
import { escapeHtml } from '#printing/printedText.ts';
import {
  printedHeaderLines,
  type ReceiptData,
  rcVisible,
  readyDay,
  receiptMoney,
  receiptQty,
  taxLabel,
} from '#printing/receiptData.ts';

export const A4_INVOICE_CSS = `
.a4-invoice { box-sizing: border-box; color: #1f2937; font: 13px/1.5 Arial, Helvetica, sans-serif; }
.a4-invoice .columns { display: flex; justify-content: space-between; gap: 24px; }
.a4-invoice .columns > :last-child { text-align: right; }
.a4-invoice .head { padding-bottom: 14px; border-bottom: 2px solid #1f2937; }
.a4-invoice .store { font-size: 20px; line-height: 1.3; font-weight: 900; }
.a4-invoice .header-lines { color: #4b5563; white-space: pre-line; }
.a4-invoice .title { font-size: 26px; line-height: 1.2; font-weight: 900; letter-spacing: 2px; }
.a4-invoice .unpaid { display: inline-block; margin-top: 6px; padding: 1px 8px; border: 1px solid #dc2626;
  border-radius: 4px; color: #dc2626; font-size: 11px; font-weight: 700; }
.a4-invoice .parties { margin: 18px 0; }
.a4-invoice .label { color: #6b7280; font-size: 11px; letter-spacing: .5px; text-transform: uppercase; }
.a4-invoice table { width: 100%; border-collapse: collapse; }
.a4-invoice th { padding: 8px; background: #f3f4f6; font-size: 11px; text-align: left; text-transform: uppercase; }
.a4-invoice td { padding: 8px; border-bottom: 1px solid #e5e7eb; vertical-align: top; overflow-wrap: anywhere; }
.a4-invoice .centre { text-align: center; }
.a4-invoice .right { text-align: right; white-space: nowrap; }
.a4-invoice .note { color: #6b7280; font-size: 11px; white-space: pre-line; }
.a4-invoice .totals { width: 280px; margin: 14px 0 0 auto; }
.a4-invoice .totals > div { display: flex; justify-content: space-between; padding: 3px 8px; }
.a4-invoice .totals .discount { color: #dc2626; }
.a4-invoice .totals .total { margin-top: 6px; padding-top: 8px; border-top: 2px solid #1f2937;
  font-size: 16px; font-weight: 900; }
.a4-invoice .footer { margin-top: 28px; padding-top: 12px; border-top: 1px dashed #9ca3af; white-space: pre-line; }
.a4-invoice .thanks { margin-top: 12px; color: #6b7280; font-style: italic; }
.a4-invoice tr, .a4-invoice .totals, .a4-invoice .footer { break-inside: avoid; }
`;

const text = (value?: string | null) => escapeHtml(value ?? '');

const lines = (values: string[]) => values.map((value) => `<div>${value}</div>`).join('');

function headBlock(receipt: ReceiptData): string {
  const moment = text(receipt.dateStr) + (receipt.timeStr ? ` · ${text(receipt.timeStr)}` : '');
  return `<div class="columns head">
<div><div class="store">${text(receipt.storeName)}</div>
<div class="header-lines">${printedHeaderLines(receipt).map(text).join('\n')}</div></div>
<div><div class="title">INVOICE</div><div>No: <b>${text(receipt.invoiceNo)}</b></div><div>${moment}</div>
${receipt.kind === 'bill' ? '<span class="unpaid">BELUM BAYAR</span>' : ''}</div>
</div>`;
}

function customerBlock({ show, customerName, customerPhone, customerAddress }: ReceiptData): string {
  const phone = rcVisible(show, 'customerPhone') ? customerPhone : '';
  const address = rcVisible(show, 'customerAddress') ? customerAddress : '';
  if (!customerName && !phone && !address) return '';
  const contact = [phone, address].filter(Boolean).map(text);
  return `<div class="label">Kepada</div>${lines([`<b>${text(customerName || 'Pelanggan')}</b>`, ...contact])}`;
}

function outletBlock(receipt: ReceiptData): string {
  const { outletName, cashier, orderType } = receipt;
  const ready = readyDay(receipt);
  const known = [outletName, cashier && `Kasir: ${cashier}`, orderType, ready && `Tgl jadi: ${ready}`]
    .filter(Boolean)
    .map(text);
  return `<div class="label">Outlet</div>${lines(known.length > 0 ? known : ['-'])}`;
}

function itemTable(receipt: ReceiptData): string {
  const rows = receipt.items.map(
    (item, index) => `<tr><td class="centre">${index + 1}</td>
<td>${text(item.name)}${item.note ? `<div class="note">${text(item.note)}</div>` : ''}</td>
<td class="centre">${text(receiptQty(item.qty))}</td><td class="right">${receiptMoney(item.price)}</td>
<td class="right">${receiptMoney(lineAmount(item.price, item.qty))}</td></tr>`,
  );
  return `<table><thead><tr><th class="centre" style="width:36px">No</th><th>Deskripsi</th>
<th class="centre" style="width:48px">Qty</th><th class="right" style="width:110px">Harga</th>
<th class="right" style="width:120px">Jumlah</th></tr></thead><tbody>${rows.join('\n')}</tbody></table>`;
}

function totalsBlock(receipt: ReceiptData): string {
  const row = (label: string, value: string, style = '') =>
    `<div class="${style}"><span>${label}</span><span>${value}</span></div>`;
  return `<div class="totals">
${row('Subtotal', receiptMoney(receipt.subtotal))}
${toNumber(receipt.discount) > 0 ? row('Diskon', `−${receiptMoney(receipt.discount)}`, 'discount') : ''}
${toNumber(receipt.voucherDiscount) > 0 ? row('Voucher', `−${receiptMoney(receipt.voucherDiscount)}`, 'discount') : ''}
${toNumber(receipt.tax) > 0 ? row(taxLabel(receipt), receiptMoney(receipt.tax)) : ''}
${toNumber(receipt.shippingCost) > 0 ? row('Ongkir', receiptMoney(receipt.shippingCost)) : ''}
${row('TOTAL', receiptMoney(receipt.total), 'total')}
</div>`;
}

/** The invoice as a fragment; whoever shows it puts A4_INVOICE_CSS beside it. */
export function buildA4InvoiceHtml(receipt: ReceiptData): string {
  return `<div class="a4-invoice">${headBlock(receipt)}
<div class="columns parties"><div>${customerBlock(receipt)}</div><div>${outletBlock(receipt)}</div></div>
${itemTable(receipt)}
${totalsBlock(receipt)}
${receipt.footer?.trim() ? `<div class="footer">${text(receipt.footer)}</div>` : ''}
<div class="thanks">Terima kasih atas kepercayaan Anda.</div></div>`;
}

export function a4InvoicePaper(receipt: ReceiptData): Paper {
  return {
    name: `Invoice-${receipt.invoiceNo || 'invoice'}`,
    title: `Invoice ${receipt.invoiceNo}`,
    html: buildA4InvoiceHtml(receipt),
    css: A4_INVOICE_CSS,
  };
}

/** Saves the invoice as a PDF file; a failure reaches the caller. */
export function downloadA4InvoicePdf(receipt: ReceiptData): Promise<void> {
  return savePaper(a4InvoicePaper(receipt));
}
