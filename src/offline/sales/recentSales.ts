import { apiFetch } from '#core/api.ts';
import { READ_ONLY_COPIES, RECENT_ORDERS } from '#offline/offlineRecords.ts';
import { renewCopy } from '#offline/readList.ts';

/** What the next sale needs is read first. */
const AFTER_MS = 2000;
let isDue = false;

/** Without a network the list of sales shows the device's copy, and a sale that is missing there looks lost. */
export function renewRecentSales(): void {
  if (isDue) return;
  isDue = true;
  setTimeout(() => {
    isDue = false;
    void renewCopy(RECENT_ORDERS, () => apiFetch(READ_ONLY_COPIES[RECENT_ORDERS])).catch(() => {});
  }, AFTER_MS);
}
