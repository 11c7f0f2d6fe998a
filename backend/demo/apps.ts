import type { Api } from '../api.ts';
import type { Database, Row } from '../database.ts';
import { asker } from './asker.ts';
import { at, daysAgo } from './clock.ts';

/** The apps that were built so far, and the phones on the build machine's cables. */
export function addApps(db: Database, api: Api, operator: Row): void {
  for (const [id, model, state] of [
    ['R58T30ABCDE', 'Samsung Galaxy A15', 'device'],
    ['8f2c91d7', 'Redmi 12C', 'unauthorized'],
  ])
    db.table('buildPhones').insert({ id, model, state });

  const { ask } = asker(db, api);
  const start = (days: number, path: string, body: object = {}) =>
    at(daysAgo(days), () => ask(operator, `POST /platform/${path}`, body));
  const upload = { format: 'aab', publishToPlay: true };
  start(40, 'capacitor/publish');
  start(30, 'capacitor/store-build', { storeId: 'toko-berkah', ...upload });
  start(15, 'capacitor/white-label-build', { clientId: 'warungku', format: 'aab' });
  start(14, 'custom-apps/berkah/build');
  start(12, 'capacitor/publish');
  start(9, 'capacitor/store-build', { storeId: 'toko-berkah' });
  start(1.5, 'capacitor/store-build', { storeId: 'kopi-senja', ...upload });
  // The same version once more, which Play refuses.
  start(1, 'capacitor/store-build', { storeId: 'kopi-senja', ...upload, bumpVersion: false });
}
