import { readStoredJson, removeStored, writeStored } from '#core/storage.ts';
import type { Counts } from '#inventory/stockTakes/counting.ts';

const storedUnder = (takeId: string) => `opname.counts:${takeId}`;

/** What was typed on this device since the stock take was last saved. */
export const readUnsaved = (takeId: string): Counts => readStoredJson<Counts>(storedUnder(takeId)) ?? {};

export function keepUnsaved(takeId: string, counts: Counts): void {
  if (Object.keys(counts).length > 0) writeStored(storedUnder(takeId), JSON.stringify(counts));
  else removeStored(storedUnder(takeId));
}
