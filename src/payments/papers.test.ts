import { expect, test } from 'vitest';
import { paperToSend, shownPaper } from '#payments/papers.ts';

const MB = 1_048_576;
const file = (size: number, type: string) => new File([new Uint8Array(size)], 'berkas', { type });

test.each([
  [MB, 'application/pdf', undefined],
  [MB + 1, 'application/pdf', 'Berkas maksimal 1 MB'],
  [2 * MB, 'image/gif', 'Berkas maksimal 1 MB'],
  [10_000, 'image/gif', 'Tipe berkas tidak didukung'],
  [10_000, 'text/html', 'Tipe berkas tidak didukung'],
])('a file of %i bytes and type %s: %s', async (size, type, problem) => {
  const sent = paperToSend(file(size, type));
  if (problem) await expect(sent).rejects.toThrow(problem);
  else expect((await sent).size).toBe(size);
});

test.each([
  ['image/png', 'image/png'],
  ['Image/JPEG; charset=binary', 'image/jpeg'],
  ['image/svg+xml', undefined],
  ['text/html', undefined],
  ['', undefined],
])('a stored file of type "%s" is shown as %s', (type, shown) => {
  if (shown) expect(shownPaper(file(1, type)).type).toBe(shown);
  else expect(() => shownPaper(file(1, type))).toThrow();
});
