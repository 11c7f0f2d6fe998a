import { expect, test } from 'vitest';
import { detectOperatorKeys, operatorMatches, toMobileNumber } from '#ppob/operators.ts';

test.each(['0812 3456 7890', '+62 812-3456-7890', '62 812 3456 7890', '812 3456 7890'])(
  'the number %s is bought for in its national form',
  (typed) => expect(toMobileNumber(typed)).toBe('081234567890'),
);

test.each([
  ['0812', 'telkomsel byu'],
  ['+62 853', 'telkomsel byu'],
  ['0858', 'indosat'],
  ['0859', 'xl'],
  ['0838', 'axis'],
  ['0895', 'three tri'],
  ['0889', 'smartfren'],
  ['081', ''],
  ['0810', ''],
  ['0834', ''],
])('the prefix %s belongs to "%s"', (typed, keys) => {
  expect(detectOperatorKeys(typed).join(' ')).toBe(keys);
});

test.each([
  ['Telkomsel', 'telkomsel', true],
  ['by.U', 'byu', false],
  ['XL Axiata', 'xl', true],
  ['Axis', 'xl', false],
])('the operator %s is meant by %s: %s', (operator, key, isMeant) => {
  expect(operatorMatches(operator, [key])).toBe(isMeant);
});
