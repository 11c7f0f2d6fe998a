import 'fake-indexeddb/auto';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { ApiError, type PagedList } from '#core/api.ts';
import { fakeBrowser } from '#core/testing/fakeBrowser.ts';
import type { DeviceList } from '#offline/deviceList.ts';
import { readList } from '#offline/readList.ts';
import { recordApi } from '#offline/recordApi.ts';
import { signInAs } from '#offline/testing/session.ts';

interface Person {
  id: string;
  name: string;
}

const PEOPLE: DeviceList<Person, { name: string }, { search?: string; page?: number; limit?: number }> = {
  entity: 'customer',
  searchIn: ({ name }) => name,
  provisional: ({ name }) => ({ name }),
};

const people = (...names: string[]): Person[] => names.map((name) => ({ id: name.toLowerCase(), name }));
const page = (data: Person[], total: number): PagedList<Person> => ({
  data,
  meta: { total, page: 1, limit: data.length, totalPages: 1 },
});
const read = (query: object, answer: PagedList<Person>) => readList(PEOPLE, query, async () => answer);
const namesWithoutAnswer = async (query: object) => {
  const { data, meta } = await readList(PEOPLE, { limit: 25, ...query }, () =>
    Promise.reject<PagedList<Person>>(new TypeError('Failed to fetch')),
  );
  return [meta.total, ...data.map(({ name }) => name)];
};
const untilKept = () => new Promise((resolve) => setTimeout(resolve, 30));

beforeEach(() => {
  fakeBrowser();
  signInAs('ani');
});
afterEach(() => {
  vi.unstubAllGlobals();
});

test('without an answer the device searches and pages what it holds', async () => {
  await expect(namesWithoutAnswer({})).rejects.toThrow('Failed to fetch');
  await read({ limit: 500 }, page(people('Ani', 'Budi', 'Cici', 'Dani'), 4));
  await untilKept();
  expect(await namesWithoutAnswer({ search: 'NI', limit: 1, page: 2 })).toEqual([2, 'Dani']);

  const refusal = () => Promise.reject<Person[]>(new ApiError(403, 'Tidak boleh'));
  await expect(readList(PEOPLE, {}, refusal)).rejects.toThrow('Tidak boleh');
});

test('a short page renews the copy and does not shorten it; a search leaves it alone', async () => {
  await read({ limit: 500 }, page(people('Ani', 'Budi', 'Cici'), 3));
  await untilKept();
  await read(
    { limit: 2 },
    page(
      [
        { id: 'eka', name: 'Eka' },
        { id: 'ani', name: 'Ani B.' },
      ],
      4,
    ),
  );
  await untilKept();
  await read({ search: 'budi' }, page(people('Budi'), 1));
  await untilKept();
  expect(await namesWithoutAnswer({})).toEqual([4, 'Eka', 'Ani B.', 'Budi', 'Cici']);
});

test('what was added, changed and removed stands in the list when its next read gets no answer', async () => {
  await read({ limit: 500 }, page(people('Ani', 'Budi', 'Cici'), 3));
  await untilKept();
  vi.stubGlobal('fetch', async (_url: string, { method }: RequestInit) =>
    Response.json({ success: true, data: method === 'POST' ? { id: 'dani' } : null }),
  );
  const api = recordApi<Person, { name: string; phone?: string }>('/customers');
  await api.create({ name: 'Dani' });
  await Promise.all([api.update('ani', { name: 'Ani B.' }), api.update('budi', { name: 'Budi S.' })]);
  await api.remove('cici');
  expect(await namesWithoutAnswer({})).toEqual([3, 'Dani', 'Ani B.', 'Budi S.']);
});
