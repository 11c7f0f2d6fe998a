import { route } from '@react-router/dev/routes';

export const shellRoutes = [route('/login', 'shell/LoginPage.tsx')];
