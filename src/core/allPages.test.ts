import { expect, test } from 'vitest';
import { readAllPages } from '#core/allPages.ts';

test('a list is read to its end though the pages are shorter than asked for and a new row comes meanwhile', async () => {
  const rows = ['e', 'd', 'c', 'b', 'a'].map((id) => ({ id }));
  const found = await readAllPages(async (page) => {
    if (page === 2) rows.unshift({ id: 'new' });
    const data = rows.slice((page - 1) * 2, page * 2);
    return { data, meta: { total: rows.length, page, limit: 2, totalPages: 3 } };
  });
  expect(found.map(({ id }) => id)).toEqual(['e', 'd', 'c', 'b', 'a']);
});
