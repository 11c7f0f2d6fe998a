import { type BankAgentTransaction, bankAgentApi } from '#bankAgent/bankAgentTransactions.ts';
import { readAllPages } from '#core/allPages.ts';

/** Cash that a bank's customers handed over the counter and took away. It stands in no account of the shop. */
export interface BankAgentCash {
  in: number;
  out: number;
  /** Earned, and brought into the books in a way of its own. */
  fees: number;
}

/** A card moves money without any cash; its fee is paid all the same. */
function cashOfTransactions(transactions: BankAgentTransaction[]): BankAgentCash {
  const cash = { in: 0, out: 0, fees: 0 };
  for (const { type, amount, fee } of transactions) {
    if (type === 'tarik_tunai') cash.out += Number(amount);
    else if (type !== 'transfer_kartu') cash.in += Number(amount);
    cash.fees += Number(fee);
  }
  return cash;
}

/** The newest come first: a day's work is read without the years before it. */
export async function readBankAgentCash(since: string): Promise<BankAgentCash> {
  const isSince = ({ createdAt }: BankAgentTransaction) => Date.parse(createdAt) >= Date.parse(since);
  const read = await readAllPages(async (page) => {
    const answer = await bankAgentApi.list({ page, limit: 100 });
    const isLast = !answer.data.every(isSince);
    return isLast ? { ...answer, meta: { ...answer.meta, total: 0 } } : answer;
  });
  return cashOfTransactions(read.filter(isSince));
}
