import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: {
    pokokPinjaman: 'Pokok Pinjaman',
    pokok: 'Pokok',
    totalBunga: 'Total Bunga',
    cicilanBulan: 'Cicilan / Bulan',
    jenis: 'Jenis',
    keterangan: 'Keterangan',
    mulai: 'Mulai',
    selesai: 'Selesai',
    bulan: 'bulan',
    sisaHutang: 'Sisa Hutang',
    cicilanKe: 'Cicilan Ke',
    jadwalCicilan: 'Jadwal Cicilan',
    tandaiLunas: 'Tandai Lunas',
  },
  en: {
    pokokPinjaman: 'Principal Amount',
    pokok: 'Principal',
    totalBunga: 'Total Interest',
    cicilanBulan: 'Monthly Payment',
    jenis: 'Type',
    keterangan: 'Description',
    mulai: 'Start',
    selesai: 'End',
    bulan: 'months',
    sisaHutang: 'Remaining Debt',
    cicilanKe: 'Installment No.',
    jadwalCicilan: 'Repayment Schedule',
    tandaiLunas: 'Mark as Paid',
  },
} satisfies TextDictionary;

/** What the list, the form and the detail of a loan call the same things. */
export const useLoanTexts = () => useT(TEXTS);
