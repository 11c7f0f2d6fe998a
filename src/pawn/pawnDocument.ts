import { formatDate } from '#core/dates.ts';
import { formatRupiahSpaced } from '#core/format.ts';
import type { Lang } from '#core/lang.tsx';
import { parseDisbursementNote } from '#pawn/disbursement.ts';
import { monthlyStorageFee, type PawnTicket } from '#pawn/pawnTickets.ts';
import type { Paper } from '#printing/paper.ts';
import { escapeHtml } from '#printing/printedText.ts';
import { SIGNATURES_CSS, signatures } from '#printing/signatures.ts';

const TEXTS = {
  id: {
    titles: {
      perjanjian: 'Surat Perjanjian',
      keterangan_simpan: 'Surat Keterangan Simpan Barang & Terima Uang',
      penerimaan_uang: 'Surat Penerimaan Uang',
      tanda_terima_tebus: 'Surat Tanda Terima Tebus Barang',
    },
    ticketNo: 'No. Surat',
    store: 'Pihak Pertama (Toko)',
    customer: 'Pihak Kedua (Customer)',
    nik: 'No. KTP',
    date: 'Tanggal',
    item: 'Barang yang Dititipkan',
    estimate: 'Taksiran Nilai',
    received: 'Uang yang Diterima Pihak Kedua',
    due: 'Jatuh Tempo',
    fee: 'Biaya Simpan',
    principal: 'Pokok Pinjaman',
    redemption: 'Total Pembayaran Tebus',
    way: 'Cara Penerimaan',
    ways: { cash: 'Tunai (Cash)', transfer: 'Transfer', split: 'Campuran (Tunai + Transfer)' },
    cash: 'Tunai',
    transfer: 'Transfer',
    pledges:
      'Pihak Kedua menitipkan barang berikut kepada Pihak Pertama sebagai jaminan atas pinjaman uang yang diterima:',
    mustRedeem:
      'Pihak Kedua wajib menebus barang tersebut selambat-lambatnya pada tanggal jatuh tempo dengan membayar pokok pinjaman ditambah biaya simpan sebesar {fee} per bulan ({rate}% dari pokok pinjaman). Apabila lewat jatuh tempo tanpa ada konfirmasi, Pihak Pertama berhak memproses barang sesuai kebijakan toko.',
    keeps:
      'Dengan ini menyatakan bahwa Pihak Pertama telah menerima barang berikut dari Pihak Kedua sebagai jaminan, dan telah menyerahkan sejumlah uang sebagaimana tercantum di bawah ini.',
    hasReceived: 'Saya yang bertanda tangan di bawah ini menyatakan telah menerima uang dari toko sejumlah:',
    isRedeemed:
      'Dengan ini menyatakan bahwa barang berikut telah DITEBUS oleh Pihak Kedua pada tanggal {date} dengan total pembayaran:',
    footer: 'Dokumen ini dibuat otomatis oleh sistem.',
  },
  en: {
    titles: {
      perjanjian: 'Agreement Letter',
      keterangan_simpan: 'Item Deposit & Cash Receipt Statement',
      penerimaan_uang: 'Cash Receipt',
      tanda_terima_tebus: 'Item Redemption Receipt',
    },
    ticketNo: 'Ticket No.',
    store: 'First Party (Store)',
    customer: 'Second Party (Customer)',
    nik: 'ID No.',
    date: 'Date',
    item: 'Deposited Item',
    estimate: 'Estimated Value',
    received: 'Cash Received by Second Party',
    due: 'Due Date',
    fee: 'Storage Fee',
    principal: 'Principal Loan',
    redemption: 'Total Redemption Payment',
    way: 'Disbursement Method',
    ways: { cash: 'Cash', transfer: 'Transfer', split: 'Split (Cash + Transfer)' },
    cash: 'Cash',
    transfer: 'Transfer',
    pledges:
      'The Second Party deposits the following item to the First Party as collateral for the loan received:',
    mustRedeem:
      'The Second Party must redeem the item no later than the due date by paying the principal plus a storage fee of {fee} per month ({rate}% of principal). If the due date passes without confirmation, the First Party has the right to process the item per store policy.',
    keeps:
      'This confirms that the First Party has received the following item from the Second Party as collateral, and has disbursed the amount stated below.',
    hasReceived: 'I, the undersigned, confirm having received cash from the store in the amount of:',
    isRedeemed:
      'This confirms that the following item has been REDEEMED by the Second Party on {date} with total payment of:',
    footer: 'This document is generated automatically by the system.',
  },
};

const CSS = `
.pawn-paper { color: #1f2937; font: 12px/1.5 Arial, Helvetica, sans-serif; overflow-wrap: anywhere; }
.pawn-paper .centre { text-align: center; }
.pawn-paper .store { font-size: 17px; font-weight: 900; }
.pawn-paper .title { margin: 2px 0; font-weight: 700; letter-spacing: .5px; text-transform: uppercase; text-wrap: balance; }
.pawn-paper .parties { display: flex; gap: 12px; margin-top: 10px; }
.pawn-paper .parties > div { flex: 1; min-width: 0; }
.pawn-paper .label { color: #4b5563; font-size: 10px; }
.pawn-paper hr { margin: 14px 0; border: 0; border-top: 1px solid #d1d5db; }
.pawn-paper .box { margin: 8px 0; padding: 8px; border: 1px solid #d1d5db; border-radius: 4px; }
.pawn-paper .box div + div { margin-top: 3px; }
.pawn-paper .amount { background: #f3f4f6; text-align: center; }
.pawn-paper .amount b { display: block; font-size: 18px; }
.pawn-paper .footer { margin-top: 20px; color: #4b5563; font-size: 10px; text-align: center; }
${SIGNATURES_CSS}
.pawn-paper .signatures { gap: 12px; }
.pawn-paper .signatures > div { width: 46%; }
`;

export type PawnDocumentType = keyof (typeof TEXTS)['id']['titles'];

export const pawnDocumentTitle = (type: PawnDocumentType, lang: Lang) => TEXTS[lang].titles[type];

const day = (date: string | null | undefined) => (date && formatDate(date, 'id', 'fullMonth')) || '–';
const money = (amount: number | null | undefined) => formatRupiahSpaced(amount ?? 0);

/** Labelled values in a frame; the values are texts, and one that is missing has no line. */
const box = (...lines: [string, string | false][]) =>
  `<div class="box">${lines
    .filter(([, value]) => value !== false)
    .map(([label, value]) => `<div>${label}: <b>${escapeHtml(value as string)}</b></div>`)
    .join('')}</div>`;

/** What each of the four papers says between the parties and their signatures. */
function bodyOf(type: PawnDocumentType, ticket: PawnTicket, texts: (typeof TEXTS)['id']): string {
  const { itemDescription, itemEstimatedValue, loanAmount } = ticket;
  const rate = String(ticket.interestRate ?? 0);
  const fee = money(monthlyStorageFee(ticket));
  switch (type) {
    case 'perjanjian':
      return `<div>${texts.pledges}</div>${box(
        [texts.item, itemDescription],
        [texts.estimate, Number(itemEstimatedValue) > 0 && money(itemEstimatedValue)],
        [texts.received, money(loanAmount)],
        [texts.due, day(ticket.dueDate)],
      )}<div>${texts.mustRedeem.replace('{fee}', fee).replace('{rate}', escapeHtml(rate))}</div>`;
    case 'keterangan_simpan':
      return `<div>${texts.keeps}</div>${box(
        [texts.item, itemDescription],
        [texts.date, day(ticket.depositDate)],
        [texts.received, money(loanAmount)],
        [texts.fee, `${fee} / bulan (${rate}%)`],
      )}`;
    case 'penerimaan_uang': {
      const { method, cashAmt, transferAmt } = parseDisbursementNote(ticket.notes);
      const isSplit = method === 'split';
      return `<div>${texts.hasReceived}</div>
<div class="box amount"><b>${money(loanAmount)}</b>${day(ticket.depositDate)}</div>${
        method
          ? box(
              [texts.way, texts.ways[method]],
              [texts.cash, isSplit && money(cashAmt)],
              [texts.transfer, isSplit && money(transferAmt)],
            )
          : ''
      }`;
    }
    case 'tanda_terima_tebus':
      return `<div>${texts.isRedeemed.replace('{date}', day(ticket.redeemedAt))}</div>${box(
        [texts.item, itemDescription],
        [texts.principal, money(loanAmount)],
      )}<div class="box amount">${texts.redemption}<b>${money(ticket.redeemedAmount)}</b></div>`;
  }
}

/** One of the papers that shop and customer sign, on a slip of 110 × 210 mm. */
export function pawnDocument(
  type: PawnDocumentType,
  ticket: PawnTicket,
  storeName: string,
  lang: Lang,
): Paper {
  const texts = TEXTS[lang];
  const [store, customer] = [escapeHtml(storeName), escapeHtml(ticket.customerName)];
  const about = [
    ticket.customerNik && `${texts.nik}: ${escapeHtml(ticket.customerNik)}`,
    ticket.customerAddress && escapeHtml(ticket.customerAddress),
  ].filter(Boolean);
  return {
    name: `${texts.titles[type]} ${ticket.ticketNo}`.replaceAll(' ', '-'),
    page: 'size: 110mm 210mm; margin: 8mm',
    css: CSS,
    html: `<div class="pawn-paper"><div class="centre"><div class="store">${store}</div>
<div class="title">${escapeHtml(texts.titles[type])}</div><div>${texts.ticketNo}: ${escapeHtml(ticket.ticketNo)}</div></div>
<div class="parties"><div><div class="label">${texts.store}</div><b>${store}</b></div>
<div><div class="label">${texts.customer}</div><b>${customer}</b>${about.map((line) => `<div>${line}</div>`).join('')}</div></div>
<hr>${bodyOf(type, ticket, texts)}<hr>
${signatures([
  { caption: texts.store, below: `${texts.date}: ______________` },
  { caption: texts.customer, below: `(${customer})` },
])}
<div class="footer">${texts.footer}</div></div>`,
  };
}
