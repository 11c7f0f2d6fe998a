import type { KasAccount } from '#finance/kas.ts';
import type { KasTransfer } from '#finance/kasTransactions.ts';

export type TransferProblem = 'pilihKeduaAkun' | 'akunTakSama' | 'jumlahHarus' | 'saldoTakCukup';

/** What keeps money from moving between two accounts. */
export function transferProblem(
  { fromKasId, toKasId, amount }: KasTransfer,
  accounts: Pick<KasAccount, 'id' | 'balance'>[],
): TransferProblem | undefined {
  if (!fromKasId || !toKasId) return 'pilihKeduaAkun';
  if (fromKasId === toKasId) return 'akunTakSama';
  if (!(amount > 0)) return 'jumlahHarus';
  const source = accounts.find(({ id }) => id === fromKasId);
  return source && source.balance < amount ? 'saldoTakCukup' : undefined;
}
