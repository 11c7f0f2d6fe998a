import type { Api } from '../api.ts';
import type { Database, Row } from '../database.ts';
import { asker } from './asker.ts';
import { at, daysAgo } from './clock.ts';
import { drawShopMark } from './pictures.ts';
import { picture } from './shelves.ts';

/** What a store pays a month. */
const PLAN_PRICE = 99_000;

interface PartnersDemo {
  db: Database;
  api: Api;
  /** Whose brand has earned for some months. */
  partner: Row;
  /** Who waits to hear whether there will be a brand. */
  applicant: Row;
  operator: Row;
}

export function addPartners({ db, api, partner, applicant, operator }: PartnersDemo): void {
  const { ask } = asker(db, api);
  const brands = db.table('brands');

  at(daysAgo(220), () =>
    ask(partner, 'POST /whitelabel/apply', {
      id: 'warungku',
      name: 'Warungku',
      domainType: 'custom',
      domain: 'warungku.test',
      logoUrl: picture(db, drawShopMark('#058A0E'), 'warungku'),
      brandTheme: 'green',
      supportPhone: '081200000200',
      applicationNote: 'Kami mendampingi warung di Bogor dan Depok.',
      taxNpwp: '09.254.294.3-407.000',
      taxName: 'Hasan Basri',
      taxAddress: 'Jl. Pajajaran No. 40, Bogor',
    }),
  );
  at(daysAgo(218), () => ask(operator, 'POST /platform/clients/warungku/approve', { commissionPct: 35 }));
  brands.update('warungku', {
    appName: 'Warungku Kasir',
    tagline: 'Kasir ringan untuk warung tetangga',
    hosts: ['partner.localhost', 'warungku.test'],
  });
  const stores = db.table('stores').where(({ clientId }) => clientId === 'warungku');
  const askForMoney = (amount: number) =>
    ask(partner, 'POST /whitelabel/commission/withdraw', {
      amount,
      bankName: 'BRI',
      accountNo: '003301004455509',
      accountName: 'Hasan Basri',
    });
  const pay = (days: number) => {
    for (const { id: storeId } of stores)
      at(daysAgo(days), () =>
        ask(operator, 'POST /dev/subscription-payments', { storeId, amount: PLAN_PRICE }),
      );
  };
  for (const days of [125, 95, 65]) pay(days);
  const paid = at(daysAgo(60), () => askForMoney(100_000));
  at(daysAgo(59), () =>
    ask(operator, `POST /platform/commission/withdrawals/${paid.id}/complete`, { note: 'Transfer BRI' }),
  );
  for (const days of [35, 5]) pay(days);
  at(daysAgo(0.2), () => askForMoney(75_000));

  at(daysAgo(1), () =>
    ask(applicant, 'POST /whitelabel/apply', {
      id: 'senja',
      name: 'Senja Kasir',
      domainType: 'subdomain',
      logoUrl: picture(db, drawShopMark('#D97706'), 'senja'),
      brandTheme: 'amber',
      applicationNote: 'Untuk 20 kedai kopi yang kami pasok biji kopinya.',
    }),
  );
}
