import { index, type RouteConfigEntry } from '@react-router/dev/routes';

export const adminRoutes: RouteConfigEntry[] = [];

export const openRoutes: RouteConfigEntry[] = [index('site/landing/LandingPage.tsx')];
