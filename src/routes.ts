import { layout, type RouteConfig, route } from '@react-router/dev/routes';
import { shellRoutes } from './shell/routes.ts';

// The kit on one page, for the development server alone.
const galleryRoutes =
  process.env.NODE_ENV === 'production' ? [] : [route('/__kit', 'ui/gallery/GalleryPage.tsx')];

export default [layout('shell/PageFrame.tsx', [...shellRoutes, ...galleryRoutes])] satisfies RouteConfig;
