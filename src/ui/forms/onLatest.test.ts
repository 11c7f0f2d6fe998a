import { expect, test } from 'vitest';
import { fromList, onLatest } from '#ui/forms/onLatest.ts';

const opened = { id: '1', name: 'Promo', note: null, type: 'percent', value: 10, isActive: true };

test.each([
  [
    'what a colleague changed stays',
    { ...opened, name: 'Promo Lebaran' },
    { ...opened, isActive: false },
    { name: 'Promo Lebaran', isActive: false },
  ],
  ['what both changed is as typed', { ...opened, name: 'A' }, { ...opened, name: 'B' }, { name: 'A' }],
  [
    'an empty field is no change',
    { ...opened, note: '' },
    { ...opened, note: 'Hubungi' },
    { note: 'Hubungi' },
  ],
  ['an emptied one is', { ...opened, name: '' }, { ...opened, name: 'B' }, { name: '' }],
  [
    'a percentage never becomes rupiah',
    { ...opened, value: 15 },
    { ...opened, type: 'nominal', value: 5000 },
    { type: 'percent', value: 15 },
  ],
])('%s', async (_, typed, latest, wanted) => {
  const { id: _id, ...body } = typed;
  const whole = onLatest<typeof body>(async () => latest, [['type', 'value']]);
  expect(await whole(body, opened)).toEqual({ ...body, ...wanted });
});

test('a category below another keeps what a colleague changed as well', async () => {
  const before = { id: 'beras', name: 'Beras', parentId: 'sembako' };
  const now = { id: 'pokok', children: [{ ...before, parentId: 'pokok' }] };
  const whole = onLatest<object>(fromList(async () => [now]));
  const body = { name: 'Beras Premium', parentId: 'sembako' };
  expect(await whole(body, before)).toEqual({ ...body, parentId: 'pokok' });
});
