import { expect, it } from 'vitest';
import { generateEan13, generateSku, isEan13 } from '#catalog/productForm/productCodes.ts';

it.each([
  ['Kopi susu  gula aren', 'KSG-100'],
  ['teh', 'T-100'],
  ['🍜 Mie Ayam Bakso', '🍜MA-100'],
  ['  ', 'PRD-100'],
])('%j gets the SKU %s', (name, sku) => {
  expect(generateSku(name, () => 0)).toBe(sku);
});

it('gives an EAN-13 of its own range, with its check digit', () => {
  expect(generateEan13(() => 0)).toBe('2000000000008');
  expect(isEan13(generateEan13())).toBe(true);
  expect(isEan13('2000000000001')).toBe(false);
});
