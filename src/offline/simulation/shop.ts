import type { Backend, Identity } from '#offline/simulation/backend.ts';
import { type App, type Device, type Page, ticks } from '#offline/simulation/device.ts';
import type { SaleOrder } from '#pos/saleOrder.ts';

/** Who works on the device: two outlets of one store, a colleague there, and another store. */
export const PEOPLE: Identity[] = [
  { userId: 'ani', storeId: 'kopi', outletId: 'pusat' },
  { userId: 'ani', storeId: 'kopi', outletId: 'cabang' },
  { userId: 'budi', storeId: 'kopi', outletId: 'pusat' },
  { userId: 'citra', storeId: 'roti', outletId: 'pasar' },
];

export type Step =
  /** `isHasty`: the cashier doesn't wait for the answer, and may go on to another outlet. */
  | { do: 'sell'; product?: number; customer?: number; isHasty?: boolean }
  /** Another tab has moved on to another outlet or account; this one still shows the old one. */
  | { do: 'sellInOldTab' }
  | { do: 'create'; entity: 'product' | 'customer' }
  | { do: 'rename'; record: number }
  | { do: 'network'; up: boolean }
  | { do: 'fault'; fault: Backend['faults'][number] }
  | { do: 'timer' }
  | { do: 'warmUp' }
  | { do: 'rest'; ticks: number }
  | { do: 'kill' }
  | { do: 'secondTab' }
  | { do: 'expire'; refreshToo: boolean }
  | { do: 'fill'; full: boolean }
  | { do: 'switch'; to: number };

/** A write that somebody made, and what they were told. */
interface Made extends Identity {
  /** Stands in the write's content, so that it is found whatever its key. */
  mark: string;
  /** They were told that it is saved. Otherwise it may stand in the backend or not, but never twice. */
  isSure: boolean;
}

interface KnownRecord extends Identity {
  entity: 'product' | 'customer';
  id: string;
  /** The names that the backend may end with: the last one that was sure, and unsure ones since. */
  names: string[];
}

const isSame = (a: Identity, b: Identity) => a.userId === b.userId && a.outletId === b.outletId;

/** Far more than any work of the app takes here, also while a busy machine loads its parts. */
const PATIENCE_MS = 30_000;

/** Does with a sale what the cashier screens do; false when it stays in the cart. */
async function sellOrKeep(app: App, order: SaleOrder, cartKey: string): Promise<boolean> {
  const scope = app.currentScope();
  const clientRef = app.resolvePendingClientRef(cartKey, `${scope} ${order.notes}`);
  const sale = { ...order, clientRef };
  try {
    await app.posApi.createOrder(sale);
  } catch (failure) {
    if (failure instanceof app.ApiError) return false;
    const isKept = await app.queueSale(sale, 5000, scope).then(
      () => true,
      () => false,
    );
    if (!isKept) return false;
  }
  sessionStorage.removeItem(cartKey);
  return true;
}

/** Plays the people of a shop on one device, and remembers what they were promised. */
export class Shop {
  readonly backend: Backend;
  readonly device: Device;
  readonly made: Made[] = [];
  readonly records: KnownRecord[] = [];
  #who = PEOPLE[0]!;
  #page: Page | undefined;
  /** A cart whose sale was refused or could not be kept: the cashier pays it again. */
  #openCart: { mark: string; order: SaleOrder } | undefined;
  /** The sale that is on its way: a tab sends one at a time. */
  #sending: Promise<void> | undefined;
  #oldTab: { page: Page; who: Identity } | undefined;
  #marks = 0;

  constructor(backend: Backend, device: Device) {
    this.backend = backend;
    this.device = device;
  }

  async #openPage(): Promise<Page> {
    if (this.#page?.isOpen) return this.#page;
    if (this.#page) this.device.close(this.#page);
    this.#openCart = undefined;
    this.#page = await this.device.open();
    const { app } = this.#page;
    if (!app.accessToken() || !app.sessionScope()) await this.#signIn(this.#page);
    return this.#page;
  }

  async #signIn(page: Page) {
    await this.device.signIn(page, this.#who);
    void page.run((app) => app.syncAllOfflineData());
  }

  /** Does something on the open page; gives nothing when the page is closed meanwhile. */
  async #act<T>(work: (app: App) => Promise<T>): Promise<T | undefined> {
    const page = await this.#openPage();
    let result: { value: T } | undefined;
    let failure: { error: unknown } | undefined;
    page.run(work).then(
      (value) => {
        result = { value };
      },
      (error) => {
        failure = { error };
      },
    );
    const begun = Date.now();
    while (page.isOpen && !result && !failure) {
      if (Date.now() - begun > PATIENCE_MS) throw new Error('The app hangs');
      await ticks(1);
    }
    if (!page.isOpen) return undefined;
    if (failure) throw failure.error;
    return result?.value;
  }

  #make(): Made {
    const made = { ...this.#who, mark: `m${++this.#marks}.`, isSure: false };
    this.made.push(made);
    return made;
  }

  #known(entity: KnownRecord['entity'] | undefined, pick: number | undefined): KnownRecord | undefined {
    const own = this.records.filter(
      (record) => (!entity || record.entity === entity) && isSame(record, this.#who),
    );
    return pick === undefined || own.length === 0 ? undefined : own[pick % own.length];
  }

  async #sell(step: { product?: number; customer?: number; isHasty?: boolean }) {
    await this.#sending;
    await this.#openPage();
    this.#sending = this.#pay(step);
    if (!step.isHasty) await this.#sending;
  }

  async #sellInOldTab() {
    const { page, who } = this.#oldTab ?? {};
    if (!page?.isOpen || !who) return;
    const made = { ...who, mark: `m${++this.#marks}.`, isSure: false };
    this.made.push(made);
    const order = { items: [{ name: 'Teh', qty: 1, price: 4000 }], notes: made.mark } as unknown as SaleOrder;
    void page
      .run((app) => sellOrKeep(app, order, 'old-tab'))
      .then((isDone) => {
        made.isSure = isDone;
      });
    await ticks(20);
  }

  async #pay(step: { product?: number; customer?: number }) {
    await this.#openPage();
    if (!this.#openCart) {
      const { mark } = this.#make();
      const productId = this.#known('product', step.product)?.id;
      const order = {
        items: [{ name: 'Kopi', qty: 1, price: 5000, ...(productId && { productId }) }],
        customerId: this.#known('customer', step.customer)?.id,
        notes: mark,
      } as unknown as SaleOrder;
      this.#openCart = { mark, order };
    }
    const { mark, order } = this.#openCart;
    const isDone = await this.#act((app) => sellOrKeep(app, order, 'cart'));
    if (!isDone) return;
    if (this.#openCart?.mark === mark) this.#openCart = undefined;
    this.made.find((made) => made.mark === mark)!.isSure = true;
  }

  async #create(entity: 'product' | 'customer') {
    const made = this.#make();
    const write = { kind: `${entity}.create` as const, body: { name: made.mark, price: 1 } };
    // Told that it failed, they try once more. When the page left without a word, they look first.
    let answer: { id: string } | 'failed' | undefined = 'failed';
    for (let attempt = 0; attempt < 2 && answer === 'failed'; attempt++) {
      answer = await this.#act((app) =>
        app.writeOrQueue(write, (id) => ({ id })).catch(() => 'failed' as const),
      );
    }
    if (!answer || answer === 'failed') return;
    made.isSure = true;
    this.records.push({ ...this.#who, entity, id: answer.id, names: [made.mark] });
  }

  async #rename(pick: number) {
    const record = this.#known(undefined, pick);
    if (!record) return;
    const name = `n${++this.#marks}.`;
    record.names.push(name);
    const write = { kind: `${record.entity}.update` as const, id: record.id, body: { name } };
    const isSure = await this.#act((app) => app.writeOrQueue(write, () => true).then(Boolean, () => false));
    if (isSure) record.names = [name];
  }

  /** What the queue panels do every 30 seconds, on every open page; nobody waits for it. */
  #timer(isBack: boolean) {
    for (const page of this.device.pages) {
      void page
        .run(async (app) => {
          const engine = await app.engineOrNull();
          await Promise.all([engine && app.sendQueue(engine, isBack), app.flushOfflineSales()]);
        })
        .catch(() => {});
    }
  }

  async #switchTo(who: Identity) {
    const isOutletSwitch = who.userId === this.#who.userId && who.storeId === this.#who.storeId;
    if (!this.backend.isReachable) return;
    const before = this.#who;
    this.#who = who;
    this.#openCart = undefined;
    const page = await this.#openPage();
    const oldTab = this.device.pages.find((open) => open !== page);
    await this.#signIn(page);
    // Another account starts the page anew; another outlet does not.
    for (const open of [...this.device.pages])
      if (open !== oldTab && (open !== page || !isOutletSwitch)) this.device.close(open);
    await this.#openPage();
    // It keeps working for whom it was opened, however often the device moves on.
    if (oldTab && oldTab !== this.#oldTab?.page) this.#oldTab = { page: oldTab, who: before };
  }

  async take(step: Step): Promise<void> {
    if (step.do === 'sell') await this.#sell(step);
    if (step.do === 'sellInOldTab') await this.#sellInOldTab();
    if (step.do === 'create') await this.#create(step.entity);
    if (step.do === 'rename') await this.#rename(step.record);
    if (step.do === 'network') this.backend.isReachable = step.up;
    if (step.do === 'fault') this.backend.faults.push(step.fault);
    if (step.do === 'timer') this.#timer(false);
    if (step.do === 'warmUp') void (await this.#openPage()).run((app) => app.syncAllOfflineData());
    if (step.do === 'rest') await ticks(step.ticks);
    if (step.do === 'kill') for (const page of [...this.device.pages]) this.device.close(page);
    // Its start asks who is signed in.
    if (step.do === 'secondTab' && !this.device.isPhone && this.#page?.isOpen)
      (await this.device.open()).app.sessionScope();
    if (step.do === 'expire') this.backend.expireSessions(step.refreshToo);
    if (step.do === 'fill') this.device.isFull = step.full;
    if (step.do === 'switch') await this.#switchTo(PEOPLE[step.to]!);
  }

  /** The network is back for good, and everybody signs in once more. */
  async finish(): Promise<void> {
    this.backend.isReachable = true;
    this.backend.faults = [];
    this.device.isFull = false;
    await this.#sending;
    const busy = PEOPLE.filter((who) => [this.#who, ...this.made].some((made) => isSame(made, who)));
    for (const who of busy) {
      await this.#switchTo(who);
      for (let round = 0; round < 3; round++) {
        await this.#act(async (app) => {
          const engine = await app.engineOrNull();
          if (engine) await app.sendQueue(engine, true);
          await app.flushOfflineSales();
          // What an earlier timer started may still be under way.
          await ticks(100);
        });
      }
      await this.#act((app) => app.syncAllOfflineData());
    }
  }

  /** Everything that is wrong in the end, in words; nothing when every promise was kept. */
  async faults(): Promise<string[]> {
    const wrongs = [...this.backend.wrongs];
    for (const made of this.made) {
      const { mark, isSure, userId, outletId } = made;
      const found = this.backend.recorded.filter(
        (write) => write.body.notes === mark || write.body.name === mark,
      );
      if (found.length > 1) wrongs.push(`${mark} stands ${found.length} times`);
      if (found.length === 0 && isSure) wrongs.push(`${mark} is lost`);
      for (const write of found) {
        const where = `${write.userId} in ${write.outletId}, not ${userId} in ${outletId}`;
        if (!isSame(write, made)) wrongs.push(`${mark} stands with ${where}`);
      }
    }
    for (const record of this.records) wrongs.push(...this.#wrongName(record));
    const left = await this.#act(async (app) => {
      const engine = await app.engineOrNull();
      const queued = (await engine?.queue.unfinished()) ?? [];
      return {
        waiting: [...(await app.outboxAll()), ...queued],
        products: (await app.queryLocalProducts({ limit: 500 }))?.data.map((product) => product.id),
      };
    });
    for (const entry of left?.waiting ?? ['The app']) wrongs.push(`${JSON.stringify(entry)} still waits`);
    const products = this.backend.recorded
      .filter((write) => write.path === '/products' && write.storeId === this.#who.storeId)
      .map((write) => write.answer.id);
    if (this.device.isPhone && left?.products?.sort().join() !== products.sort().join()) {
      wrongs.push(`The phone's products are ${left?.products}, not ${products}`);
    }
    return wrongs;
  }

  #wrongName(record: KnownRecord): string[] {
    const created = this.backend.recorded.find(
      (write) => write.answer.id === record.id || write.key === record.id,
    );
    const changes = this.backend.recorded.filter(
      (write) => created && write.path.endsWith(`/${created.answer.id}`),
    );
    const name = changes.at(-1)?.body.name ?? created?.body.name;
    return record.names.includes(name)
      ? []
      : [`${record.id} is called ${name}, not ${record.names.join(' or ')}`];
  }
}
