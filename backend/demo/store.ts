import type { Database, Fields, Row } from '../database.ts';

/** Opens a store with what every new store begins with. */
export function openStore(db: Database, fields: Fields): Row {
  const slug = String(fields.name)
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-');
  const store = db
    .table('stores')
    .insert({ slug, isActive: true, ppobEnabled: true, payrollEnabled: true, ...fields });
  db.table('outlets', store.id).insert({ name: 'Outlet Utama', status: 'active' });
  return store;
}
