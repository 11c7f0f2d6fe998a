import { afterEach, expect, test, vi } from 'vitest';
import { openLink } from '#core/openLink.ts';
import { safeReturnPath } from '#core/returnPath.ts';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['/orders?id=7', '/orders?id=7', undefined],
  ['https://shop.test/orders#x', '/orders#x', undefined],
  ['https://other.test/a', undefined, 'https://other.test/a'],
  ['//other.test/a', undefined, 'https://other.test/a'],
  ['/\\other.test/a', undefined, 'https://other.test/a'],
  ['/.//other.test/a', '/other.test/a', undefined],
  ['javascript:alert(1)', undefined, undefined],
  ['intent://scan/#Intent;end', undefined, undefined],
  ['https://', undefined, undefined],
  [null, undefined, undefined],
])('%s opens inside as %s, outside as %s', (link, inside, outside) => {
  const leave = vi.fn();
  const open = vi.fn();
  vi.stubGlobal('location', { origin: 'https://shop.test' });
  vi.stubGlobal('window', { open: leave });
  openLink(link, open);
  expect(open.mock.calls.flat()).toEqual(inside ? [inside] : []);
  expect(leave.mock.calls.map(([url]) => url)).toEqual(outside ? [outside] : []);
});

test.each([
  ['/products/new?name=a', true],
  ['//other.test', false],
  ['/\\other.test', false],
  ['/\t/other.test', false],
  ['/login', false],
  ['/login-help', true],
])('a form may lead back to "%s": %s', (path, isSafe) => {
  expect(safeReturnPath(path)).toBe(isSafe ? path : undefined);
});
