import { expect, test } from 'vitest';
import { buildChecklist, isOtherName, maskAccountNo } from '#payments/kalpay/registration.ts';
import type { KalpayMerchant } from '#payments/kalpay.ts';

const EMPTY = { status: 'draf' } as KalpayMerchant;
const FILLED: KalpayMerchant = {
  ...EMPTY,
  legalName: 'Siti',
  address: 'Jl. Melati',
  category: 'jasa',
  phone: '0812',
  bankCode: 'bca',
  bankAccountNo: '123',
  bankAccountName: 'Siti',
};
const missing = (merchant: KalpayMerchant) =>
  buildChecklist(merchant)
    .filter(({ done }) => !done)
    .map(({ key }) => key);

test.each<[string, Partial<KalpayMerchant>, string[]]>([
  ['a person with five digits of the identity number', { nik: '12345' }, ['nik']],
  ['a person with all sixteen', { nik: '1234567890123456' }, []],
  ['a business', { entityType: 'badan_usaha' }, ['nib']],
  ['a foundation', { entityType: 'yayasan' }, []],
  [
    'a foundation with one paper of two, of a kind unknown here',
    { entityType: 'yayasan', requiredDocs: ['akta', 'surat_baru'], documents: { akta: {} as never } },
    ['doc_surat_baru'],
  ],
])('%s lacks %o', (_who, fields, lacks) => {
  expect(missing({ ...FILLED, ...fields })).toEqual(lacks);
});

test.each([
  ['PT. Maju Jaya, Tbk', 'maju  jaya', false],
  ['CV Maju', 'PT MAJU', false],
  ['Maju Jaya', 'Maju Raya', true],
  ['Cvetta', 'etta', true],
  ['', 'Siti', false],
])('"%s" and the account of "%s": another name is %s', (legalName, accountName, isOther) => {
  expect(isOtherName(legalName, accountName)).toBe(isOther);
});

test.each([
  [undefined, '-'],
  ['1234', '1234'],
  ['1234567890', '••••7890'],
])('%s shows as %s', (accountNo, shown) => {
  expect(maskAccountNo(accountNo)).toBe(shown);
});
