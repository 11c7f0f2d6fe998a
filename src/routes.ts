import type { RouteConfig } from '@react-router/dev/routes';
import { shellRoutes } from './shell/routes.ts';

export default [...shellRoutes] satisfies RouteConfig;
