import '@fontsource-variable/plus-jakarta-sans/wght.css';
import './theme.css';
import type { ReactNode } from 'react';
import { Links, Meta, Outlet, Scripts, ScrollRestoration, useRouteError } from 'react-router';
import { MARK_BRAND } from '#core/brand.ts';
import { MARK_APP } from '#core/customApp.ts';
import { CustomAppSplash } from '#shell/CustomAppSplash.tsx';
import { ErrorScreen } from '#shell/ErrorScreen.tsx';
import { fetchAgain, NOTE_EARLY_ENTRY, useEarlyEntry } from '#shell/earlyEntry.ts';
import { NativeBoot } from '#shell/NativeBoot.tsx';
import { PreviewSyncBridge } from '#shell/PreviewSyncBridge.tsx';
import { Providers } from '#shell/Providers.tsx';
import { PwaRegister } from '#shell/PwaRegister.tsx';

export function meta() {
  return [{ title: 'Kalvoro POS' }, { name: 'description', content: 'Platform SaaS POS untuk toko Anda' }];
}

export function Layout({ children }: { children: ReactNode }) {
  return (
    <html lang="id" suppressHydrationWarning>
      <head>
        <meta charSet="utf-8" />
        {/* Resizing with the keyboard keeps the buttons below a form in sight, as in the phone app. */}
        <meta
          name="viewport"
          content="width=device-width, initial-scale=1, viewport-fit=cover, interactive-widget=resizes-content"
        />
        <meta name="theme-color" content="#34407D" />
        <link rel="icon" href="/kalvoro-favicon.ico" sizes="any" />
        <link rel="icon" href="/kalvoro-icon.png" type="image/png" />
        <link rel="apple-touch-icon" href="/kalvoro-apple-icon.png" />
        <link rel="manifest" href="/manifest.webmanifest" />
        <script
          // It has run by the time that React is here.
          suppressHydrationWarning
          // biome-ignore lint/security/noDangerouslySetInnerHtml: our own text
          dangerouslySetInnerHTML={{
            __html: import.meta.env.SSR
              ? `${MARK_APP};${NOTE_EARLY_ENTRY};(${fetchAgain})();${MARK_BRAND}`
              : '',
          }}
        />
        <Meta />
        <Links />
      </head>
      <body>
        {children}
        <ScrollRestoration />
        <Scripts />
      </body>
    </html>
  );
}

export default function Root() {
  useEarlyEntry();
  return (
    <>
      <Providers>
        <Outlet />
      </Providers>
      <PwaRegister />
      <NativeBoot />
      <PreviewSyncBridge />
      <CustomAppSplash />
    </>
  );
}

export function ErrorBoundary() {
  return (
    <ErrorScreen
      failure={useRouteError()}
      message="Maaf, aplikasi mengalami masalah. Tim kami sudah menerima laporannya otomatis."
      extra={{ boundary: 'global' }}
    />
  );
}
