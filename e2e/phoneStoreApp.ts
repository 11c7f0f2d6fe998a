import { setSessionScope, storeTokens } from '#core/tokens.ts';
import { KvCache } from '#offline/kvCache.ts';
import { MutationQueue } from '#offline/mutationQueue.ts';
import { openLocalDatabase } from '#offline/phoneDatabase.ts';
import { ensureSchema } from '#offline/schema.ts';
import type { DeviceStore } from '#offline/testing/storeContract.ts';

export interface PhoneStore extends DeviceStore {
  signIn: (userId: string, outletId?: string) => Promise<void>;
}

declare global {
  interface Window {
    phoneStore?: PhoneStore;
  }
}

async function open(): Promise<PhoneStore> {
  const database = await openLocalDatabase();
  await ensureSchema(database);
  const cache = new KvCache(database);
  const queue = new MutationQueue(database);
  return {
    async signIn(userId, outletId = 'pusat') {
      storeTokens({ accessToken: `x.${btoa(JSON.stringify({ sub: userId }))}.x` });
      setSessionScope({ userId, storeId: 'kopi', outletId });
    },
    keep: (key, value) => cache.set('copies', key, value),
    read: async (key) => (await cache.get('copies', key)) ?? null,
    queue: (id) => queue.enqueue({ id, kind: 'shift.open', payload: {} }),
    waiting: async () => (await queue.readyBatch()).map((entry) => entry.id),
    finish: (id) => queue.markDone(id),
  };
}

void open().then((store) => {
  window.phoneStore = store;
});
