import { formatDate } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, type Translate, useT } from '#core/lang.tsx';
import { PrintSheet } from '#printing/PrintSheet.tsx';
import type { Paper } from '#printing/paper.ts';
import { escapeHtml } from '#printing/printedText.ts';
import { cleanItemName, type OrderRecord, orderNumber } from '#sales/orders.ts';

const CSS = `
.production { color: #1f2937; font: 13px/1.5 Arial, Helvetica, sans-serif; }
.production h1 { margin: 0; font-size: 20px; font-weight: 700; }
.production .about, .production .number { color: #6b7280; }
.production table { width: 100%; margin-top: 12px; border-collapse: collapse; }
.production th, .production td { padding: 8px; border: 1px solid #d1d5db; text-align: left; vertical-align: top;
  overflow-wrap: anywhere; }
.production th { background: #f3f4f6; }
.production tr { break-inside: avoid; }
.production ul { margin: 0; padding-left: 18px; list-style: disc; }
.production .phone { color: #6b7280; font-size: 11px; }
.production .note { margin-top: 4px; color: #b45309; white-space: pre-line; }
`;

const TEXTS = {
  id: {
    cetakProduksi: 'Cetak Daftar Produksi',
    customer: 'Pelanggan',
    order: 'Pesanan',
    allDates: 'Semua tanggal',
    noName: 'Tanpa nama',
  },
  en: {
    cetakProduksi: 'Print Production List',
    customer: 'Customer',
    order: 'Order',
    allDates: 'All dates',
    noName: 'No name',
  },
} satisfies TextDictionary;

interface ProductionListInput {
  orders: OrderRecord[];
  /** The days that the list is for, "YYYY-MM-DD" or empty. */
  readyDate: string;
  orderDate: string;
}

function productionList(
  { orders, readyDate, orderDate }: ProductionListInput,
  t: Translate<keyof typeof TEXTS.id>,
): Paper {
  const about = [
    `Tanggal jadi: ${readyDate ? formatDate(readyDate) : t('allDates')}`,
    orderDate && `Dipesan: ${formatDate(orderDate)}`,
    `${orders.length} pesanan`,
  ];
  const rows = orders.map((order) => {
    const { customer, items = [], notes, poReadyDate } = order;
    const lines = items.map(
      ({ name, qty }) => `<li>${formatNumber(qty)} × ${escapeHtml(cleanItemName(name))}</li>`,
    );
    return `<tr><td style="width: 28%"><strong>${escapeHtml(customer?.name || t('noName'))}</strong>
${customer?.phone ? `<div class="phone">${escapeHtml(customer.phone)}</div>` : ''}
${!readyDate && poReadyDate ? `<div>Jadi ${escapeHtml(formatDate(poReadyDate))}</div>` : ''}</td>
<td><ul>${lines.join('')}</ul>${notes ? `<div class="note">Catatan: ${escapeHtml(notes)}</div>` : ''}</td>
<td class="number" style="width: 18%">${escapeHtml(orderNumber(order))}</td></tr>`;
  });
  return {
    name: `Daftar Produksi ${readyDate}`,
    css: CSS,
    html: `<div class="production"><h1>Daftar Produksi</h1>
<div class="about">${escapeHtml(about.filter(Boolean).join(' · '))}</div>
<table><thead><tr><th>${escapeHtml(t('customer'))}</th><th>${escapeHtml(t('order'))}</th><th>No.</th></tr></thead>
<tbody>${rows.join('')}</tbody></table></div>`,
  };
}

/** What the kitchen or the workshop has to make, for whom: on paper. */
export function ProductionSheet({ onClose, ...input }: ProductionListInput & { onClose: () => void }) {
  const t = useT(TEXTS);
  return <PrintSheet title={t('cetakProduksi')} paper={productionList(input, t)} onClose={onClose} />;
}
