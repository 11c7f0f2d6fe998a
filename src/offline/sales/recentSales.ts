import { apiFetch } from '#core/api.ts';
import { READ_ONLY_COPIES, RECENT_ORDERS } from '#offline/offlineRecords.ts';
import { renewCopy } from '#offline/readList.ts';

/** What the next sale needs is read first. */
const AFTER_MS = 2000;
/** The list is several times as large as a sale: a busy till doesn't read it with each one. */
const REST_MS = 5 * 60_000;
let isDue = false;
let lastRead = Number.NEGATIVE_INFINITY;

/** Without a network the list of sales shows the device's copy, and a sale that is missing there looks lost. */
export function renewRecentSales(): void {
  if (isDue) return;
  isDue = true;
  setTimeout(
    () => {
      isDue = false;
      lastRead = performance.now();
      void renewCopy(RECENT_ORDERS, () => apiFetch(READ_ONLY_COPIES[RECENT_ORDERS])).catch(() => {});
    },
    Math.max(AFTER_MS, lastRead + REST_MS - performance.now()),
  );
}
