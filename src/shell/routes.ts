import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [
  route('/menu', 'shell/MenuPage.tsx'),
  route('/susun-menu', 'shell/SusunMenuPage.tsx'),
];

export const openRoutes: RouteConfigEntry[] = [
  route('/login', 'shell/LoginPage.tsx'),
  route('/register', 'shell/RegisterPage.tsx'),
  route('/magic', 'shell/MagicLinkPage.tsx'),
  route('/forgot-password', 'shell/ForgotPasswordPage.tsx'),
  route('/reset-password', 'shell/ResetPasswordPage.tsx'),
];
