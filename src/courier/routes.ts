import type { RouteObject } from 'react-router';
import { screen } from '#core/screens.ts';

export const openRoutes: RouteObject[] = [
  screen('/kurir', () => import('#courier/CourierAppPage.tsx')),
  screen('/kurir/invoice', () => import('#courier/CourierInvoicePage.tsx')),
];
