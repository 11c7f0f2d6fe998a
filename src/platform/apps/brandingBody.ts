import type { TwaApp, TwaBranding } from '#platform/apps/apps.ts';

/** What a package id's field changes: nothing while it says what it said at first, and null when it was emptied. */
export function packageIdChange(text: string, first: string | null | undefined) {
  const typed = text.trim();
  return typed === (first ?? '') ? {} : { appPackageId: typed || null };
}

/** What is saved of the branding form; a name left blank follows the store's. */
export function brandingBody(
  app: TwaApp,
  typed: { appName: string; packageId: string },
  appIconUrl = app.appIconUrl,
): TwaBranding {
  return {
    appName: typed.appName.trim() || null,
    appIconUrl,
    ...packageIdChange(typed.packageId, app.packageId),
  };
}
