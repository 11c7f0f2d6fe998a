import { useState } from 'react';

/** The address as one that may be opened outside the app. */
export function webAddress(address: unknown): string | undefined {
  const url = typeof address === 'string' && URL.canParse(address) ? new URL(address) : undefined;
  return url && /^https?:$/.test(url.protocol) ? url.href : undefined;
}

/**
 * Opens another service in a new tab, signed in. `fallback` is where one signs in by hand. Without
 * either address the tab closes and `onFailure` gets the reason; with `isTold` also where the fallback opens.
 */
export function useHandoffOpener() {
  const [opening, setOpening] = useState(false);

  async function open(
    readLink: () => Promise<{ url: string }>,
    fallback: string,
    onFailure: (reason: unknown) => void,
    isTold = false,
  ) {
    setOpening(true);
    // Browsers allow a new tab only at the press itself, not when the address is known.
    const tab = window.open('', '_blank');
    // The other service must not steer this page.
    if (tab) tab.opener = null;
    let reason: unknown;
    const link = await readLink().catch((failure) => {
      reason = failure;
    });
    const signedIn = webAddress(link?.url);
    const address = signedIn ?? webAddress(fallback);
    if (!address || (isTold && !signedIn)) onFailure(reason);
    if (!address) {
      tab?.close();
    } else if (tab) {
      tab.location.replace(address);
    } else {
      window.open(address, '_blank', 'noopener,noreferrer');
    }
    setOpening(false);
  }

  return { opening, open };
}
