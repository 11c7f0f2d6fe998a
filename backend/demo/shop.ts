import { hashPassword } from '../auth.ts';
import type { Database } from '../database.ts';
import { openStore } from './store.ts';

const PASSWORD = 'kalvoro123';

export const DEMO_SIGN_INS = [
  { who: 'Owner', email: 'pemilik@kalvoro.test', password: PASSWORD },
  { who: 'Operator', email: 'operator@kalvoro.test', password: PASSWORD },
];

/** Fills a new database with a shop that one can try everything in. */
export function openDemoShop(db: Database): void {
  const passwordHash = hashPassword(PASSWORD);
  const shop = openStore(db, { id: 'toko-berkah', name: 'Toko Berkah', clientId: 'official' });
  const users = db.table('users');
  users.insert({
    name: 'Siti Rahmawati',
    email: 'pemilik@kalvoro.test',
    role: 'OWNER',
    storeId: shop.id,
    passwordHash,
  });
  users.insert({ name: 'Dewi Operator', email: 'operator@kalvoro.test', role: 'super_admin', passwordHash });
  db.table('brands').insert({
    id: 'official',
    name: 'Kalvoro',
    appName: 'Kalvoro POS',
    tagline: 'Platform SaaS POS untuk toko Anda',
    brandTheme: 'indigo',
    hosts: ['localhost', '127.0.0.1'],
  });
}
