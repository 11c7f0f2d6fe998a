import { layout, type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [];

export const openRoutes: RouteConfigEntry[] = [
  layout('pos/PosFrame.tsx', [route('/pos', 'pos/PosPage.tsx'), route('/pos/ppob', 'pos/PosPpobPage.tsx')]),
];
