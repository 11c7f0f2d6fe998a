import { expect, test } from 'vitest';
import { type BannerFormValues, bannerBody, bannerForm, finished } from '#online/banners.ts';
import { placesAfterMove } from '#online/rowPlaces.ts';

const values: BannerFormValues = {
  mode: 'template',
  title: ' Promo Lebaran ',
  subtitle: 'Diskon ',
  imageUrl: '/files/lama',
  theme: 'teal',
  textAlign: 'left',
  ctaText: ' Belanja ',
  linkType: 'none',
  linkUrl: '',
  isActive: false,
};
const picture = new File(['x'], 'promo.png', { type: 'image/png' });

test('a banner of words gives up its picture, and a picture its words', () => {
  expect(bannerBody(finished(values))).toMatchObject({
    title: 'Promo Lebaran',
    subtitle: 'Diskon ',
    ctaText: 'Belanja',
    imageUrl: null,
    link: null,
    status: 'inactive',
  });
  expect(bannerBody(finished({ ...values, linkUrl: ' https://toko.test ' })).link).toBe('https://toko.test');
  expect(
    finished({ ...values, imageFile: { name: 'promo.png', lastModified: 0, url: 'data:,x' } }).imageFile,
  ).toBeUndefined();
  expect(bannerBody(finished({ ...values, mode: 'image' }))).toMatchObject({
    imageUrl: '/files/lama',
    subtitle: null,
    ctaText: null,
  });
});

test('a new picture is sent with the fields that a picture has', () => {
  const names = (linkUrl: string) => Object.keys(bannerForm({ ...values, linkUrl }, picture));
  const before = ['title', 'theme', 'textAlign', 'linkType'];
  expect(names('')).toEqual([...before, 'status', 'image']);
  expect(names('elektronik')).toEqual([...before, 'link', 'status', 'image']);
});

test.each([
  ['the last of three goes up', [1, 2, 3], 2, 1, [1, 3, 2]],
  ['the first goes down, with gaps between them', [2, 5, 9], 0, 1, [5, 2, 9]],
  ['two at the same place part, and all are numbered afresh', [4, 7, 7], 2, 1, [1, 3, 2]],
  ['rows without a place count from 1', [undefined, undefined, undefined], 2, 1, [1, 3, 2]],
])('%s', (_what, orders, from, to, moved) => {
  const rows = orders.map((order, at) => ({ id: String(at), order }));
  expect(placesAfterMove(rows, from, to)).toEqual(moved.map((order, at) => ({ id: String(at), order })));
});
