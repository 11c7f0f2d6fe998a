import { sendAsOwner } from '#offline/sendAsOwner.ts';
import { underKey } from '#offline/underKey.ts';

/**
 * Takes over what was edited in the store's linked spreadsheet, however long that takes. Its rows may make new
 * records or add to the stock, so they count once until the sheet's dialog is opened anew.
 */
export const pullSheet = <Summary>(path: string): Promise<Summary> =>
  underKey({ content: ['pull', path], shownAt: '/products/google-sheet/info' }, (clientRef) =>
    sendAsOwner<Summary>('POST', path, { clientRef }, { within: Number.POSITIVE_INFINITY }),
  );
