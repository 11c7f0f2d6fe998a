import { formatDate } from '#core/dates.ts';
import { formatRupiahSpaced } from '#core/format.ts';
import type { Lang } from '#core/lang.tsx';
import type { Paper } from '#printing/paper.ts';
import { escapeHtml } from '#printing/printedText.ts';
import { SIGNATURES_CSS, signatures } from '#printing/signatures.ts';
import { positionLabel } from '#staff/employees/employees.ts';
import { deductionsOf, type PayrollSlip, type PayrollSlipLine } from '#staff/payroll/payroll.ts';

const TEXTS = {
  id: {
    staff: 'Slip Gaji — Kepala Toko & Staff',
    technician: 'Slip Gaji — Teknisi',
    owner: 'Slip Gaji — Owner',
    copies: ['LEMBAR OWNER / ARSIP TOKO', 'LEMBAR PEGAWAI'],
    secret: 'Dokumen kompensasi pemilik toko — bersifat rahasia.',
    period: 'Periode',
    attendance: 'Rekap Kehadiran',
    days: ['Hadir', 'Libur', 'Sakit', 'Izin', 'Bolos'],
    earnings: 'Pendapatan',
    gross: 'Total Bruto',
    deductions: 'Potongan',
    advance: 'Potongan BON slip ini',
    deducted: 'Total Potongan',
    service: 'Ringkasan Bagi Hasil Service Periode Ini',
    share: 'Bagi hasil harian (sudah dibayar saat servis)',
    bonus: 'Bonus bulanan teknisi',
    loanBefore: 'Sisa BON sebelum periode ini',
    loanAfter: 'Sisa BON sesudah periode ini',
    net: 'Diterima Bersih',
    statement:
      'Saya yang bertanda tangan di bawah ini menyatakan telah menerima sejumlah nominal di atas dengan lengkap dan benar.',
    handedBy: 'Diserahkan oleh',
    date: 'Tanggal',
    employee: 'Pegawai',
    footer: 'Dokumen ini dibuat otomatis oleh sistem penggajian.',
  },
  en: {
    staff: 'Payroll Slip — Store Manager & Staff',
    technician: 'Payroll Slip — Technician',
    owner: 'Payroll Slip — Owner',
    copies: ['OWNER COPY / STORE ARCHIVE', 'EMPLOYEE COPY'],
    secret: 'Store owner compensation document — confidential.',
    period: 'Period',
    attendance: 'Attendance Summary',
    days: ['Present', 'Off', 'Sick', 'Permit', 'Absent'],
    earnings: 'Earnings',
    gross: 'Gross Total',
    deductions: 'Deductions',
    advance: "This slip's loan deduction",
    deducted: 'Total Deductions',
    service: 'Service Revenue Share Summary This Period',
    share: 'Daily share (already paid at time of service)',
    bonus: 'Monthly technician bonus',
    loanBefore: 'Loan balance before this period',
    loanAfter: 'Loan balance after this period',
    net: 'Net Received',
    statement: 'I, the undersigned, confirm having received the amount above in full and correctly.',
    handedBy: 'Handed over by',
    date: 'Date',
    employee: 'Employee',
    footer: 'This document is generated automatically by the payroll system.',
  },
};

const COLORS = { staff: '#0e7a3d', technician: '#1d4ed8', owner: '#b45309' };
type Format = keyof typeof COLORS;

const CSS = `
.payslip { color: #1f2937; font: 11px/1.3 Arial, Helvetica, sans-serif; }
.payslip .copy { padding: 12px; border: 2px solid var(--accent); border-radius: 6px; break-inside: avoid; }
.payslip .copy + .copy { margin-top: 24px; }
.payslip .columns { display: flex; justify-content: space-between; gap: 20px; }
.payslip .columns.halves > div { flex: 1; }
.payslip .store { font-size: 16px; font-weight: 900; }
.payslip .badge { padding: 2px 8px; border-radius: 4px; background: var(--accent); color: #fff; font-size: 9px;
  font-weight: 700; white-space: nowrap; align-self: flex-start; }
.payslip h4 { margin: 6px 0 1px; color: #6b7280; font-size: 9px; font-weight: 700; letter-spacing: .5px; text-transform: uppercase; }
.payslip hr { margin: 6px 0; border: 0; border-top: 1px solid #d1d5db; }
.payslip .days { display: flex; text-align: center; }
.payslip .days > div { flex: 1; }
.payslip .days b { display: block; font-size: 14px; }
.payslip .row { display: flex; justify-content: space-between; gap: 12px; }
.payslip .sum { margin-top: 2px; padding-top: 2px; border-top: 1px solid #d1d5db; font-weight: 700; }
.payslip .box { margin-top: 6px; padding: 4px 8px; border: 1px solid #d1d5db; border-radius: 4px; }
.payslip .box h4 { margin-top: 0; }
.payslip .net { margin-top: 6px; padding: 5px 8px; border-radius: 4px; background: #f3f4f6; font-size: 15px; font-weight: 900; }
.payslip .centre { text-align: center; }
.payslip .footer { margin-top: 6px; color: #6b7280; font-size: 9px; text-align: center; }
@media print {
  .payslip .copy { padding: 0; border: 0; }
  .payslip .copy + .copy { margin-top: 8mm; padding-top: 8mm; border-top: 1px dashed #999; border-radius: 0; }
}
${SIGNATURES_CSS}
.payslip .signatures { margin-top: 6px; }
.payslip .signatures .room { height: 36px; }
`;

const row = (label: string, amount: string, className = 'row') =>
  `<div class="${className}"><span>${label}</span><span>${amount}</span></div>`;

const sumOf = (lines: PayrollSlipLine[], code: string) =>
  lines.filter((line) => line.code === code).reduce((sum, { amount }) => sum + amount, 0);

/** The technician's share of repairs, which was paid out at each of them. */
function serviceBox(earnings: PayrollSlipLine[], texts: (typeof TEXTS)['id']): string {
  const [share, bonus] = [sumOf(earnings, 'service_share'), sumOf(earnings, 'service_bonus')];
  if (!earnings.some(({ code }) => code === 'service_share' || code === 'service_bonus')) return '';
  return `<div class="box"><h4>${texts.service}</h4>
${share > 0 ? row(texts.share, formatRupiahSpaced(share)) : ''}
${bonus > 0 ? row(texts.bonus, formatRupiahSpaced(bonus)) : ''}</div>`;
}

/** The slip twice on one sheet: one copy for the shop's files, one for the employee. */
export function payrollSlipPaper(slip: PayrollSlip, storeName: string, lang: Lang): Paper {
  const texts = TEXTS[lang];
  const format: Format = Object.hasOwn(COLORS, slip.format) ? (slip.format as Format) : 'staff';
  const money = formatRupiahSpaced;
  const lineRow = (line: Pick<PayrollSlipLine, 'label' | 'amount'>, sign = '') =>
    row(escapeHtml(line.label), `${sign}${money(line.amount)}`);
  const earnings = slip.lines.filter(({ section }) => section === 'earning');
  const deductions = deductionsOf(slip, texts.advance);
  const day = (date?: string) => (date && formatDate(date, 'id', 'fullMonth')) || '–';
  const period = slip.run ? `${day(slip.run.periodStart)} – ${day(slip.run.periodEnd)}` : '–';
  const days = [slip.daysPresent, slip.daysOff, slip.daysSick, slip.daysPermit, slip.daysAbsent];
  const name = escapeHtml(slip.employeeName);

  const copy = (badge: string) => `<div class="copy">
<div class="columns"><div><div class="store">${escapeHtml(storeName)}</div>
<div>${texts[format]} · ${period}</div></div><div class="badge">${badge}</div></div>
${format === 'owner' ? `<div>${texts.secret}</div>` : ''}<hr>
<div class="columns"><div><h4>${name}</h4>${escapeHtml(positionLabel(slip.position))}</div>
<div style="text-align:right"><h4>${texts.period}</h4>${period}</div></div>
${
  slip.payType === 'daily'
    ? `<h4>${texts.attendance}</h4><div class="days">${days.map((count, index) => `<div><b>${count}</b>${texts.days[index]}</div>`).join('')}</div>`
    : ''
}
<div class="columns halves"><div><h4>${texts.earnings}</h4>${earnings.map((line) => lineRow(line)).join('')}
${row(texts.gross, money(slip.grossAmount), 'row sum')}</div>
<div><h4>${texts.deductions}</h4>${deductions.map((line) => lineRow(line, '-')).join('') || '–'}
${row(texts.deducted, money(slip.deductionAmount), 'row sum')}</div></div>
${format === 'technician' ? serviceBox(earnings, texts) : ''}
${
  slip.loanPayment > 0
    ? `<div class="box row"><span>${texts.loanBefore}: ${money(slip.loanBalanceBefore)}</span><span>${texts.loanAfter}: ${money(slip.loanBalanceAfter)}</span></div>`
    : ''
}
${row(texts.net, money(slip.netAmount), 'row net')}<hr>
<div class="centre">${texts.statement}</div>
${signatures([
  { caption: texts.handedBy, below: `${texts.date}: ______________` },
  { caption: texts.employee, below: `(${name})` },
])}
<div class="footer">${texts.footer}</div></div>`;

  return {
    name: `Slip-${slip.employeeName}-${slip.run?.periodEnd.slice(0, 10) ?? ''}`,
    page: 'size: A4; margin: 10mm',
    css: CSS,
    html: `<div class="payslip" style="--accent:${COLORS[format]}">${texts.copies.map(copy).join('')}</div>`,
  };
}
