import { receiptMoney } from '#printing/receiptData.ts';

/** Hands a receipt's title and total to another app, or copies them where none can be asked. */
export async function shareReceipt(title: string, total: number): Promise<'shared' | 'copied' | 'nothing'> {
  const text = `${title}\nTotal: ${receiptMoney(total)}`;
  try {
    if (navigator.share) {
      await navigator.share({ title, text });
      return 'shared';
    }
    await navigator.clipboard.writeText(text);
    return 'copied';
  } catch {
    // The cashier changed their mind, or the device can do neither.
    return 'nothing';
  }
}
