import { expect, test } from 'vitest';
import { ppobReceiptNote, splitSerial } from '#pos/ppobReceipt.ts';

const TOKEN = '1234-5678-9012-3456-7890';

test('takes a serial number apart', () => {
  const cases: [serial: string | undefined, parts: ReturnType<typeof splitSerial>][] = [
    [`${TOKEN}/SITI/R1:900/900VA`, { first: TOKEN, info: ['SITI', '900VA'], isToken: true }],
    ['1234-5678-9012-3456-78', { first: '1234-5678-9012-3456-78', info: [], isToken: false }],
    [undefined, { first: '', info: [], isToken: false }],
  ];
  for (const [serial, parts] of cases) expect(splitSerial(serial)).toEqual(parts);
});

test('prints how a digital product went', () => {
  const cases: [state: Parameters<typeof ppobReceiptNote>[0], lines: string[]][] = [
    [
      { status: 'success', destination: '081', serialNumber: `${TOKEN}/SITI/900VA` },
      ['Tujuan: 081', 'Token:', TOKEN, 'SITI / 900VA', 'Status: BERHASIL'],
    ],
    [
      { status: 'success', destination: '081', serialNumber: 'REF9' },
      ['Tujuan: 081', 'SN/Ref:', 'REF9', 'Status: BERHASIL'],
    ],
    [{ status: 'success', destination: '081' }, ['Tujuan: 081', 'Status: BERHASIL']],
    [
      { status: 'failed', destination: '081', statusText: 'Nomor salah' },
      ['Tujuan: 081', 'Status: GAGAL (Nomor salah)'],
    ],
    [
      { status: 'failed', destination: '081', statusText: 'Nomor salah', customerRefunded: true },
      ['Tujuan: 081', 'Status: GAGAL, uang dikembalikan'],
    ],
    [
      { status: 'processing', destination: '081', serialNumber: 'REF9' },
      ['Tujuan: 081', 'Status: DIPROSES, token/SN menyusul (cetak ulang dari riwayat)'],
    ],
  ];
  for (const [state, lines] of cases) expect(ppobReceiptNote(state)).toBe(lines.join('\n'));
});
