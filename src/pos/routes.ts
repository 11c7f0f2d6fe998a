import { layout, type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [];

export const openRoutes: RouteConfigEntry[] = [
  layout('pos/PosFrame.tsx', [
    route('/pos', 'pos/PosPage.tsx'),
    route('/pos/ppob', 'pos/PosPpobPage.tsx'),
    route('/pos/cart', 'pos/PosCartPage.tsx'),
    route('/pos/payment', 'pos/PosPaymentPage.tsx'),
    route('/pos/kredit', 'pos/PosCreditPage.tsx'),
    route('/pos/receipt', 'pos/PosReceiptPage.tsx'),
    route('/pos/shipping', 'pos/PosShippingPage.tsx'),
  ]),
];
