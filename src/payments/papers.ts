import { ApiError, authorizedFetch, NoAnswer } from '#core/api.ts';
import { shrinkPicture } from '#ui/fields/shrinkPicture.ts';

// Identity cards, bank books and transfer slips: photos or PDF files.

export const PAPER_TYPES = ['image/jpeg', 'image/png', 'application/pdf'];
const LARGEST_BYTES = 1_048_576;

/** A chosen file as it can be sent; a phone's photo is made smaller. Throws what is wrong with it. */
export async function paperToSend(chosen: File): Promise<File> {
  const file = await shrinkPicture(chosen, LARGEST_BYTES);
  if (file.size > LARGEST_BYTES) throw new Error('Berkas maksimal 1 MB');
  if (!PAPER_TYPES.includes(file.type)) throw new Error('Tipe berkas tidak didukung');
  return file;
}

/** Fetches a file that only the signed-in user may have. */
export async function fetchAuthorizedBlob(path: string): Promise<Blob> {
  const answer = await authorizedFetch(path);
  if (answer.ok)
    return answer.blob().catch((failure) => {
      throw new NoAnswer(failure);
    });
  const body = await answer.json().catch(() => null);
  throw new ApiError(answer.status, body?.message ?? answer.statusText);
}

/**
 * A file that somebody sent in, so that it can be shown. An object URL belongs to the app itself: a page or a
 * drawing under it would run its scripts here, with the tokens of whoever looks at it.
 */
export function shownPaper(file: Blob): Blob {
  const type = PAPER_TYPES.find((one) => one === file.type.split(';')[0]!.trim().toLowerCase());
  if (!type) throw new Error('Tipe berkas tidak didukung');
  return new Blob([file], { type });
}
