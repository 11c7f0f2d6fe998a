import { useState } from 'react';
import { webAddress } from '#core/openLink.ts';

/**
 * Opens another service in a new tab, signed in. Without a link for that, `fallback` opens, where one signs in
 * by hand. `onFailure` gets the reason when that is missing too; with `tellsAlways`, whenever there is no link.
 */
export function useHandoffOpener() {
  const [opening, setOpening] = useState(false);

  async function open(
    readLink: () => Promise<{ url: string }>,
    fallback: string,
    onFailure: (reason: unknown) => void,
    tellsAlways = false,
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
    if (!address || (tellsAlways && !signedIn)) onFailure(reason);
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
