import { expect, test } from 'vitest';
import { customerSearch } from '#customers/customers.ts';

// Numbers are stored as "+62812…", and looked for as people say them.
test.each([
  ['0812-3456', '8123456'],
  ['+62 812 3456', '8123456'],
  ['812 3456', '8123456'],
  ['0', '0'],
  [' Siti ', 'Siti'],
  ['3 Saudara', '3 Saudara'],
  ['M10007', 'M10007'],
])('a search for "%s" asks for "%s"', (typed, asked) => {
  expect(customerSearch(typed)).toBe(asked);
});
