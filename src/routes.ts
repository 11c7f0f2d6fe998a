import { layout, type RouteConfig, type RouteConfigEntry, route } from '@react-router/dev/routes';
import * as bankAgent from './bankAgent/routes.ts';
import * as catalog from './catalog/routes.ts';
import * as customers from './customers/routes.ts';
import * as finance from './finance/routes.ts';
import * as inventory from './inventory/routes.ts';
import * as kitchen from './kitchen/routes.ts';
import * as marketplace from './marketplace/routes.ts';
import * as online from './online/routes.ts';
import * as partners from './partners/routes.ts';
import * as pawn from './pawn/routes.ts';
import * as payments from './payments/routes.ts';
import * as platform from './platform/routes.ts';
import * as pos from './pos/routes.ts';
import * as ppob from './ppob/routes.ts';
import * as printing from './printing/routes.ts';
import * as promotions from './promotions/routes.ts';
import * as purchasing from './purchasing/routes.ts';
import * as repair from './repair/routes.ts';
import * as reports from './reports/routes.ts';
import * as sales from './sales/routes.ts';
import * as settings from './settings/routes.ts';
import * as shell from './shell/routes.ts';
import * as shipping from './shipping/routes.ts';
import * as signIn from './signIn/routes.ts';
import * as site from './site/routes.ts';
import * as staff from './staff/routes.ts';
import * as tables from './tables/routes.ts';

/**
 * A new screen takes one line in its area's `routes.ts`, and this file none:
 *
 *     adminRoutes: route('/discounts', 'promotions/DiscountsPage.tsx')   inside the admin shell
 *     openRoutes:  route('/privasi', 'site/legal/PrivacyPage.tsx')    without it; a frame of its own
 *                  layout('pos/PosFrame.tsx', [route('/pos', ...)])   is a layout around its screens
 */
const areas: { adminRoutes: RouteConfigEntry[]; openRoutes: RouteConfigEntry[] }[] = [
  shell,
  signIn,
  pos,
  catalog,
  inventory,
  sales,
  purchasing,
  customers,
  promotions,
  tables,
  finance,
  reports,
  staff,
  settings,
  online,
  shipping,
  marketplace,
  ppob,
  payments,
  printing,
  platform,
  partners,
  kitchen,
  pawn,
  repair,
  bankAgent,
  site,
];
const adminRoutes = areas.flatMap((area) => area.adminRoutes);
const openRoutes = areas.flatMap((area) => area.openRoutes);

// The kit on one page, for the development server alone.
const galleryRoutes =
  process.env.NODE_ENV === 'production' ? [] : [route('/__kit', 'ui/gallery/GalleryPage.tsx')];

export default [
  layout('shell/PageFrame.tsx', [
    layout('shell/AdminShell.tsx', adminRoutes),
    ...openRoutes,
    ...galleryRoutes,
  ]),
] satisfies RouteConfig;
