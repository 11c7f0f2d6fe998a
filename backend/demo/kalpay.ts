import type { Api } from '../api.ts';
import { gatewayStatement } from '../areas/kalpayDesk.ts';
import type { Upload } from '../call.ts';
import type { Database, Fields, Row } from '../database.ts';
import { asker } from './asker.ts';
import { at, daysAgo } from './clock.ts';
import { drawPaper } from './pictures.ts';

const CHANNELS = ['qris', 'bca', 'bni', 'qris', 'mandiri', 'bri'];

const REGISTRATION = {
  entityType: 'perorangan',
  nik: '3276014507850003',
  npwp: '',
  category: 'makanan-minuman',
};

interface KalpayDemo {
  db: Database;
  api: Api;
  /** Whose shop has taken payments for a month. */
  owner: Row;
  /** Whose registration waits to be reviewed. */
  other: Row;
  operator: Row;
  /** Of all of them. */
  password: string;
}

export function addKalpay({ db, api, owner, other, operator, password }: KalpayDemo): void {
  const { ask, callOf } = asker(db, api);
  const paper = (name: string): Upload => ({ field: 'file', name, type: 'image/png', bytes: drawPaper() });

  function register(who: Row, fields: Fields): void {
    ask(who, 'PUT /store/kalpay', { ...REGISTRATION, phone: who.phone, ...fields });
    const { requiredDocs } = ask(who, 'GET /store/kalpay');
    for (const type of requiredDocs)
      ask(who, `POST /store/kalpay/documents/${type}`, {}, [paper(`${type}.png`)]);
    ask(who, 'POST /store/kalpay/submit', { acceptTerms: true });
  }
  const askForMoney = (amount: number) => ask(owner, 'POST /store/kalpay/payouts', { amount, password });

  const table = (kind: string) => db.table(kind, owner.storeId);
  const customers = table('customers').all();
  const products = table('products').where(
    ({ isOnline, stocks, price }) => isOnline && stocks && price >= 10_000,
  );
  function sell(number: number): void {
    const { id } = ask(owner, 'POST /dev/online-orders', {
      customerId: customers[number % customers.length]!.id,
      items: [0, 1, 2].map((line) => ({
        productId: products[(number + line) % products.length]!.id,
        qty: 1 + (line % 2),
      })),
      shippingCost: 5000,
      code: `ORD-${901 + number}`,
    });
    ask(owner, 'POST /dev/kalpay-payments', { orderId: id, channel: CHANNELS[number % CHANNELS.length] });
    ask(owner, `PUT /store/online-orders/${id}/complete`);
  }

  const known = new Set(table('notifications').all());
  at(daysAgo(32), () =>
    register(owner, {
      legalName: 'Siti Rahmawati',
      address: 'Jl. Melati No. 12, Depok',
      bankCode: 'mandiri',
      bankAccountNo: '1230004567890',
      bankAccountName: 'Siti Rahmawati',
    }),
  );
  at(daysAgo(31), () => ask(operator, `POST /platform/kalpay/merchants/${owner.storeId}/approve`));
  for (let sale = 0; sale < 8; sale++) at(daysAgo(30 - sale * 1.5), () => sell(sale));
  const first = at(daysAgo(13), () => askForMoney(200_000));
  at(daysAgo(12), () =>
    ask(operator, `POST /platform/kalpay/payouts/${first.id}/paid`, {}, [paper('transfer.png')]),
  );
  for (let sale = 8; sale < 14; sale++) at(daysAgo(11 - (sale - 8) * 2), () => sell(sale));
  const second = at(daysAgo(0.9), () => askForMoney(100_000));
  at(daysAgo(0.8), () =>
    ask(operator, `POST /platform/kalpay/payouts/${second.id}/reject`, {
      reason: 'Bank sedang gangguan. Silakan ajukan lagi besok.',
    }),
  );
  at(daysAgo(0.4), () => {
    const bytes = Buffer.from(gatewayStatement(callOf(operator, {})));
    const statement = { field: 'file', name: 'mutasi.csv', type: 'text/csv', bytes };
    ask(operator, 'POST /platform/kalpay/reconciliations', { bankHeld: 0 }, [statement]);
  });
  at(daysAgo(0.1), () => askForMoney(150_000));
  // She has seen all of this.
  for (const { id } of table('notifications').where((notice) => !known.has(notice)))
    table('notifications').update(id, { isRead: true });

  at(daysAgo(0.5), () =>
    register(other, {
      legalName: 'Hasan Basri',
      address: 'Jl. Pajajaran No. 40, Bogor',
      bankCode: 'bri',
      bankAccountNo: '003301004455509',
      bankAccountName: 'Ratna Dewi',
    }),
  );
}
