import { lazyPart } from '#shell/lazyPart.tsx';

/** What no first page carries: the drawings of the whole menu alone are heavy. */
export const Sidebar = lazyPart(() => import('#shell/Sidebar.tsx'));
export const FullMenu = lazyPart(() => import('#shell/FullMenu.tsx'));
export const NotificationPanel = lazyPart(() => import('#shell/NotificationPanel.tsx'));
export const AccountPanel = lazyPart(() => import('#shell/AccountPanel.tsx'));
export const ImpersonationBanner = lazyPart(() => import('#shell/ImpersonationBanner.tsx'));
