import { describe, expect, test } from 'vitest';
import { signInAs } from '#offline/testing/session.ts';

/** What every database of a device does for the app, whatever it is made of. */
export interface DeviceStore {
  keep: (key: string, value: unknown) => Promise<void>;
  /** Null when nothing is kept. */
  read: (key: string) => Promise<unknown>;
  queue: (id: string) => Promise<void>;
  /** The writes that the signed-in user may send, oldest first. */
  waiting: () => Promise<string[]>;
  finish: (id: string) => Promise<void>;
}

/** `open` opens the device's database, with all that earlier calls left in it, and Ani signed in. */
export function storeContract(
  name: string,
  open: () => Promise<DeviceStore>,
  signIn: (userId: string, outletId?: string) => unknown = signInAs,
): void {
  describe(name, () => {
    test('gives a copy back as it was last kept, also after a restart', async () => {
      const store = await open();
      await store.keep('list', ['old']);
      const value = { data: [{ name: 'Kopi "susu" 100%', price: 0, tag: null }], meta: { total: 1 } };
      await store.keep('list', value);
      expect(await (await open()).read('list')).toEqual(value);
      expect(await store.read('never kept')).toBeNull();
    });

    test('keeps each write once, in order, until it is finished', async () => {
      const store = await open();
      for (const id of ['z', 'a', 'm', 'a']) await store.queue(id);
      expect(await (await open()).waiting()).toEqual(['z', 'a', 'm']);
      await store.finish('a');
      expect(await store.waiting()).toEqual(['z', 'm']);
      for (const id of ['z', 'm']) await store.finish(id);
    });

    test('keeps all of many writes at the same moment', async () => {
      const store = await open();
      const ids = Array.from({ length: 30 }, (_, i) => `w${i}`);
      await Promise.all(ids.map((id) => store.queue(id)));
      expect((await store.waiting()).sort()).toEqual([...ids].sort());
      await Promise.all(ids.map((id) => store.finish(id)));
      expect(await store.waiting()).toEqual([]);
    });

    test("hides a user's writes from another account and outlet, and keeps them", async () => {
      const store = await open();
      await store.queue('ani');
      for (const [user, outlet] of [['budi'], ['ani', 'cabang']] as [string, string?][]) {
        await signIn(user, outlet);
        expect(await store.waiting()).toEqual([]);
      }
      await signIn('ani');
      expect(await store.waiting()).toEqual(['ani']);
      await store.finish('ani');
    });
  });
}
