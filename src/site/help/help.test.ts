import { expect, test } from 'vitest';
import { HELP_CATALOGUE, helpCategories, searchHelpTopics } from '#site/help/catalogue.ts';
import { findTopics, type HelpCategory } from '#site/help/help.ts';

const shelf: HelpCategory[] = [
  {
    id: 'kasir',
    title: 'Kasir',
    icon: '',
    topics: [
      {
        id: 'jual',
        title: 'Menjual barang',
        summary: 'Terima QRIS atau tunai.',
        steps: ['Ketuk {barang}'],
        caution: ['Tidak bisa dibatalkan'],
      },
      { id: 'bill', title: 'Simpan bill', summary: 'Untuk nanti.', tips: ['Beri nama'] },
    ],
  },
];

test.each([
  ['qris', ['jual']],
  ['  QRIS ', ['jual']],
  ['barang terima', ['jual']],
  ['barang  terima', []],
  ['{barang}', ['jual']],
  ['a', ['jual', 'bill']],
  ['dibatalkan', []],
  ['kasir', []],
  ['  ', []],
])('a search for "%s"', (query, found) => {
  expect(findTopics(shelf, query).map(({ topic }) => topic.id)).toEqual(found);
});

test('what is written for the operators stays out of the page and its search', () => {
  expect(helpCategories().some(({ internal }) => internal)).toBe(false);
  expect(helpCategories(true)).toBe(HELP_CATALOGUE);
  expect(searchHelpTopics('a').some(({ category }) => category.internal)).toBe(false);
});

test('every anchor leads to one place, and every topic to a screen and through some steps', () => {
  const anchors = HELP_CATALOGUE.flatMap(({ id, topics }) => [id, ...topics.map((topic) => topic.id)]);
  expect(anchors.filter((id, i) => anchors.indexOf(id) !== i)).toEqual([]);
  const topics = HELP_CATALOGUE.flatMap((category) => category.topics);
  const short = topics.filter(({ route, steps = [] }) => !route?.startsWith('/') || steps.length < 2);
  expect(short).toEqual([]);
});
