import type { PpobTransaction } from '#pos/posApi.ts';

/** Five groups of four digits: what a customer types into the electricity meter. */
const TOKEN = /^\d{4}(-\d{4}){4}$/;

export interface SerialParts {
  /** The token or the reference. */
  first: string;
  info: string[];
  isToken: boolean;
}

/** Takes apart what the supplier answers: "1234-5678-…/NAME/R1/900VA". */
export function splitSerial(serial?: string | null): SerialParts {
  const [first = '', ...rest] = (serial ?? '').split('/').map((part) => part.trim());
  return { first, info: rest.filter((part) => part && !part.includes(':')), isToken: TOKEN.test(first) };
}

export function isPpobFinal(ppob: Pick<PpobTransaction, 'status'>): boolean {
  return ppob.status === 'success' || ppob.status === 'failed';
}

type NotedState = Pick<
  PpobTransaction,
  'status' | 'destination' | 'serialNumber' | 'statusText' | 'customerRefunded'
>;

function statusLine({ status, statusText, customerRefunded }: NotedState): string {
  if (status === 'success') return 'BERHASIL';
  if (status !== 'failed') return 'DIPROSES, token/SN menyusul (cetak ulang dari riwayat)';
  return customerRefunded ? 'GAGAL, uang dikembalikan' : `GAGAL (${statusText ?? ''})`;
}

/** What the paper says under a digital product, in Indonesian whatever the screen's language. */
export function ppobReceiptNote(ppob: NotedState): string {
  const lines = [`Tujuan: ${ppob.destination ?? ''}`];
  const { first, info, isToken } = splitSerial(ppob.serialNumber);
  if (ppob.status === 'success' && first) {
    lines.push(isToken ? 'Token:' : 'SN/Ref:', first);
    if (info.length > 0) lines.push(info.join(' / '));
  }
  lines.push(`Status: ${statusLine(ppob)}`);
  return lines.join('\n');
}
