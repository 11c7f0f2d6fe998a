import { StrictMode, startTransition, useLayoutEffect } from 'react';
import { flushSync } from 'react-dom';
import { hydrateRoot } from 'react-dom/client';
import {
  UNSAFE_createBrowserHistory as createBrowserHistory,
  UNSAFE_createClientRoutes as createClientRoutes,
  UNSAFE_createRouter as createRouter,
  UNSAFE_createClientRoutesWithHMRRevalidationOptOut as createRoutesForHMR,
  UNSAFE_FrameworkContext as FrameworkContext,
  UNSAFE_hydrationRouteProperties as hydrationRouteProperties,
  UNSAFE_mapRouteProperties as mapRouteProperties,
  matchRoutes,
  RouterProvider,
} from 'react-router';

/**
 * Makes the prerendered page live. The router's own start also reads data from a server of the pages,
 * which this app has none of, and costs every first visit 5 kB.
 */

const {
  __reactRouterContext: context,
  __reactRouterManifest: manifest,
  __reactRouterRouteModules: routeModules,
} = window as unknown as {
  __reactRouterContext: Pick<
    React.ContextType<typeof FrameworkContext> & {},
    'future' | 'ssr' | 'isSpaMode' | 'routeDiscovery'
  >;
  __reactRouterManifest: (React.ContextType<typeof FrameworkContext> & {})['manifest'];
  __reactRouterRouteModules: (React.ContextType<typeof FrameworkContext> & {})['routeModules'];
};

const routes = createClientRoutes(manifest.routes, routeModules, null, context.ssr, context.isSpaMode);

/** Says that nothing has to be loaded before the page on screen can be drawn. */
function withoutData() {
  const matches = matchRoutes(routes, location) ?? [];
  return { loaderData: Object.fromEntries(matches.map(({ route }) => [route.id, null])) };
}

const router = createRouter({
  routes,
  history: createBrowserHistory(),
  // The page that stands for unknown addresses has drawn no screen yet.
  hydrationData: context.isSpaMode ? undefined : withoutData(),
  hydrationRouteProperties,
  mapRouteProperties,
});
if (import.meta.env.DEV)
  Object.assign(window, { __reactRouterDataRouter: Object.assign(router, { createRoutesForHMR }) });

let started = false;

function App() {
  useLayoutEffect(() => {
    if (!started) router.initialize();
    started = true;
  }, []);
  // The second fragment stands for a part of the prerendered tree, on which generated ids depend.
  return (
    <>
      <FrameworkContext value={{ ...context, manifest, routeModules }}>
        <RouterProvider router={router} flushSync={(draw) => void flushSync(draw)} />
      </FrameworkContext>
      {/* biome-ignore lint/complexity/noUselessFragments: see above */}
      <></>
    </>
  );
}

startTransition(() => {
  hydrateRoot(
    document,
    <StrictMode>
      <App />
    </StrictMode>,
  );
});
