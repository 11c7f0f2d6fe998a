import { describe, expect, it } from 'vitest';
import {
  normalizePhone,
  phoneAfterEdit,
  splitPhone,
  toNationalDigits,
  waLink,
} from '#customers/phoneNumber.ts';

it.each([
  ['08', '+628'],
  ['628', '+628'],
  [8, '+628'],
  ['+62 8', '+628'],
  [' 08 ', '+628'],
  ['0812-3456-7890', '+6281234567890'],
  ['+62', ''],
  ['+1-23', '+123'],
  ['+ -', ''],
  ['abc', ''],
  [null, ''],
  ['000', ''],
  ['00 62 8', '+62628'],
])('stores %o as %o', (typed, stored) => {
  expect(normalizePhone(typed)).toBe(stored);
});

it.each([
  ['+628', '8'],
  ['08', '8'],
  ['+620', '0'],
  ['+123', '123'],
  ['', ''],
  [undefined, ''],
  [0, ''],
])('shows the national digits of %o as %o', (stored, digits) => {
  expect(toNationalDigits(stored)).toBe(digits);
});

it.each([
  ['+6281234', '62', '81234'],
  ['+6591234567', '65', '91234567'],
  ['+12125550100', '1', '2125550100'],
  ['+85512345678', '855', '12345678'],
  ['', '62', ''],
])('splits %o after its country code', (value, countryCode, national) => {
  expect(splitPhone(value)).toEqual({ countryCode, national });
});

describe('the phone field', () => {
  /** What the form holds after one edit of the field, as the browser tells it. */
  const edit = (value: string, text: string, inputType?: string, data?: string) =>
    phoneAfterEdit(value, text, { inputType, data });
  function type(value: string, keys: string): string {
    return [...keys].reduce(
      (held, key) => edit(held, splitPhone(held).national + key, 'insertText', key),
      value,
    );
  }

  it('takes landlines of the area codes 062x, key by key', () => {
    expect(type('', '0622123456')).toBe('+62622123456');
  });

  it('takes a mobile number that is typed with its country code', () => {
    expect(type('', '6281234567890')).toBe('+6281234567890');
    expect(type('', '0628123456')).toBe('+62628123456');
  });

  it('keeps an area code that deleting brings to the front', () => {
    expect(edit('+62862212345', '62212345', 'deleteContentBackward')).toBe('+6262212345');
  });

  it.each(['+62 812-3456-7890', '62812 3456 7890', '0812 3456 7890'])(
    'takes %s by paste and autofill',
    (text) => {
      expect(edit('+62811', text, 'insertFromPaste')).toBe('+6281234567890');
      expect(edit('', text)).toBe('+6281234567890');
    },
  );

  it("keeps a foreign number's country code", () => {
    expect(type('+659123', '4')).toBe('+6591234');
    expect(edit('', '+65 9123 4567', 'insertFromPaste')).toBe('+6591234567');
  });

  it('takes an Indonesian mobile number over a foreign one', () => {
    expect(edit('+6591234567', '0812 3456 7890', 'insertFromPaste')).toBe('+6281234567890');
  });

  it('holds nothing once it is cleared', () => {
    expect(edit('+628', '', 'deleteContentBackward')).toBe('');
    expect(type('', '0')).toBe('');
  });
});

it.each([
  ['0812-3456', 'https://wa.me/628123456?text=Halo%20%26'],
  ['+65 8123', 'https://wa.me/658123?text=Halo%20%26'],
  ['-', null],
])('a chat with %s', (phone, link) => {
  expect(waLink(phone, 'Halo &')).toBe(link);
});
