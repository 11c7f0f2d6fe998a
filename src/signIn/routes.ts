import { type RouteConfigEntry, route } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [];

export const openRoutes: RouteConfigEntry[] = [
  route('/login', 'signIn/LoginPage.tsx'),
  route('/register', 'signIn/RegisterPage.tsx'),
  route('/magic', 'signIn/MagicLinkPage.tsx'),
  route('/forgot-password', 'signIn/ForgotPasswordPage.tsx'),
  route('/reset-password', 'signIn/ResetPasswordPage.tsx'),
];
