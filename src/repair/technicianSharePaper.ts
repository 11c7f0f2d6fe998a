import { formatDate } from '#core/dates.ts';
import { formatRupiahSpaced } from '#core/format.ts';
import type { Lang } from '#core/lang.tsx';
import type { Paper } from '#printing/paper.ts';
import { escapeHtml } from '#printing/printedText.ts';
import { SIGNATURES_CSS, signatures } from '#printing/signatures.ts';
import { netProfit, type ServiceTicket } from '#repair/serviceTickets.ts';

const TEXTS = {
  id: {
    title: 'Tanda Terima Bagi Hasil Service',
    ticketNo: 'No. Tiket',
    date: 'Tanggal',
    customer: 'Customer & Perangkat',
    device: 'Perangkat',
    problem: 'Keluhan',
    technician: 'Teknisi',
    breakdown: 'Rincian Biaya',
    charge: 'Biaya Service',
    cost: 'Pengeluaran (sparepart, dll)',
    profit: 'Laba Bersih',
    share: 'Bagi Hasil Teknisi',
    paid: 'Sudah dibayar tunai hari ini',
    handedBy: 'Diserahkan oleh (Toko)',
    receivedBy: 'Diterima oleh (Teknisi)',
    footer: 'Dokumen ini dibuat otomatis oleh sistem.',
  },
  en: {
    title: 'Daily Technician Share Receipt',
    ticketNo: 'Ticket No.',
    date: 'Date',
    customer: 'Customer & Device',
    device: 'Device',
    problem: 'Complaint',
    technician: 'Teknisi',
    breakdown: 'Cost Breakdown',
    charge: 'Service Charge',
    cost: 'Cost (parts, etc.)',
    profit: 'Net Profit',
    share: "Technician's Share",
    paid: 'Already paid in cash today',
    handedBy: 'Handed over by (Store)',
    receivedBy: 'Received by (Technician)',
    footer: 'This document is generated automatically by the system.',
  },
};

const CSS = `
.share-receipt { color: #1f2937; font: 13px/1.5 Arial, Helvetica, sans-serif; overflow-wrap: anywhere; }
.share-receipt .centre { text-align: center; }
.share-receipt .store { font-size: 20px; font-weight: 900; }
.share-receipt .title { margin: 4px 0; font-weight: 700; letter-spacing: 1px; text-transform: uppercase; }
.share-receipt .mono { font-family: "Courier New", monospace; }
.share-receipt .columns { display: flex; gap: 24px; margin-top: 20px; }
.share-receipt .columns > div { flex: 1; min-width: 0; }
.share-receipt h4 { margin: 0 0 4px; color: #4b5563; font-size: 11px; letter-spacing: .5px; text-transform: uppercase; }
.share-receipt hr { margin: 16px 0; border: 0; border-top: 1px solid #d1d5db; }
.share-receipt .row { display: flex; justify-content: space-between; gap: 12px; padding: 3px 0; }
.share-receipt .sum { margin-top: 3px; padding-top: 6px; border-top: 1px solid #d1d5db; font-weight: 700; }
.share-receipt .share { margin-top: 16px; padding: 12px; border-radius: 6px; background: #e8f5ec; text-align: center; }
.share-receipt .share b { display: block; font-size: 24px; }
.share-receipt .footer { margin-top: 32px; color: #4b5563; font-size: 11px; text-align: center; }
${SIGNATURES_CSS}`;

export const technicianShareTitle = (lang: Lang) => TEXTS[lang].title;

/** What shop and technician sign when the share of a repair is handed over. */
export function technicianSharePaper(
  ticket: ServiceTicket,
  names: { storeName: string; technicianName: string },
  lang: Lang,
): Paper {
  const texts = TEXTS[lang];
  const technician = escapeHtml(names.technicianName);
  const row = (label: string, amount: number, className = 'row') =>
    `<div class="${className}"><span>${label}</span><span>${formatRupiahSpaced(amount)}</span></div>`;
  const line = (label: string, text?: string | null) =>
    text ? `<div>${label}: ${escapeHtml(text)}</div>` : '';
  return {
    name: `${texts.title} ${ticket.ticketNo}`.replaceAll(' ', '-'),
    page: 'size: A4; margin: 15mm',
    css: CSS,
    html: `<div class="share-receipt"><div class="centre"><div class="store">${escapeHtml(names.storeName)}</div>
<div class="title">${texts.title}</div>
<div>${texts.ticketNo}: <span class="mono">${escapeHtml(ticket.ticketNo)}</span></div>
<div>${texts.date}: ${(ticket.paidAt && formatDate(ticket.paidAt, 'id', 'fullMonth')) || '–'}</div></div>
<div class="columns"><div><h4>${escapeHtml(texts.customer)}</h4><b>${escapeHtml(ticket.customerName)}</b>
${ticket.customerPhone ? `<div>${escapeHtml(ticket.customerPhone)}</div>` : ''}
${line(texts.device, ticket.deviceInfo)}${line(texts.problem, ticket.problemDescription)}</div>
<div><h4>${texts.technician}</h4><b>${technician}</b></div></div><hr>
<h4>${texts.breakdown}</h4>${row(texts.charge, ticket.chargeAmount)}${row(texts.cost, ticket.costAmount ?? 0)}
${row(texts.profit, netProfit(ticket), 'row sum')}
<div class="share">${texts.share} (${escapeHtml(String(ticket.shareRate))}%)<b>${formatRupiahSpaced(ticket.shareAmount)}</b>${texts.paid}</div><hr>
${signatures([
  { caption: texts.handedBy, below: `${texts.date}: ______________` },
  { caption: texts.receivedBy, below: `(${technician})` },
])}
<div class="footer">${texts.footer}</div></div>`,
  };
}
