import { layout, type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [];

export const openRoutes: RouteConfigEntry[] = [
  layout('pos/PosFrame.tsx', [
    route('/pos', 'pos/PosPage.tsx'),
    route('/pos/ppob', 'pos/ppob/PosPpobPage.tsx'),
    route('/pos/cart', 'pos/cart/PosCartPage.tsx'),
    route('/pos/payment', 'pos/payment/PosPaymentPage.tsx'),
    route('/pos/kredit', 'pos/payment/PosCreditPage.tsx'),
    route('/pos/receipt', 'pos/receipt/PosReceiptPage.tsx'),
    route('/pos/shipping', 'pos/delivery/PosShippingPage.tsx'),
  ]),
];
