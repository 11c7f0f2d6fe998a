import type { Database, Fields } from './database.ts';

const FIRST_SETTINGS = {
  platformName: 'Kalvoro',
  platformDomain: 'kalvoro.test',
  platformTagline: 'Kasir dan toko dalam satu aplikasi',
  supportEmail: 'bantuan@kalvoro.test',
  supportPhone: '+6281200000100',
  marketplaceEnabled: true,
  commissionRate: 5,
  minPayout: 50_000,
  payoutDays: 2,
  autoApprove: true,
  notifNewStore: true,
  notifVerifReq: true,
  waOtpPrice: 25,
};

/** What holds for the whole platform, as its operators have set it. */
export const platformSettings = (db: Database): Fields =>
  db.table('platformSettings').get('platform') ?? FIRST_SETTINGS;
