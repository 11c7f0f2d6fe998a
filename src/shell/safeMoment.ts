import { isWriting } from '#core/api.ts';
import { isUnder, trimTrailingSlash } from '#core/publicPaths.ts';
import { hasGoodsInCart } from '#pos/tabRecords.ts';

/** The last page on which the user typed something or went to choose a file. */
let workedOn: string | undefined;

/** Begins to notice where the user works. */
export function watchForWork(): void {
  const note = () => {
    workedOn = location.pathname;
  };
  addEventListener('input', note, true);
  addEventListener(
    'click',
    ({ target }) => target instanceof HTMLInputElement && target.type === 'file' && note(),
    true,
  );
}

/** Whether the app could start anew right now and take nothing from the user: no sale, form or dialog. */
export function isSafeToRestart(): boolean {
  const path = trimTrailingSlash(location.pathname);
  // Some phones stay at the cashier for weeks. Only a search is typed there outside a dialog.
  const isBusy =
    path === '/pos'
      ? hasGoodsInCart()
      : isUnder(path, '/pos') ||
        document.querySelector('main form') !== null ||
        workedOn === location.pathname;
  return !isBusy && history.state?.__overlay !== true && !isWriting();
}
