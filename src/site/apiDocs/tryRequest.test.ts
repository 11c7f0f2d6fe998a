import { describe, expect, test } from 'vitest';
import type { ApiDocEndpoint } from '#site/apiDocs/apiDocs.ts';
import { renderJsonHtml } from '#site/apiDocs/docsHtml.ts';
import { fieldsFromJson, jsonFromFields, tryFormOf, type Values } from '#site/apiDocs/tryForm.ts';
import { type TryInput, tryRequestOf } from '#site/apiDocs/tryRequest.ts';

const table = (name: string, ...rows: string[][]) => ({ type: 'params' as const, name, columns: [], rows });

const ENDPOINT: ApiDocEndpoint = {
  id: 'put-customers-id',
  method: 'PUT',
  path: '/customers/:id/notes',
  auth: 'Bearer',
  tabs: [
    table('Query Parameters', ['search', 'string', 'optional']),
    table(
      'Body',
      ['phone', 'string', 'required'],
      ['amount', 'number'],
      ['any', 'mixed'],
      ['items', 'array'],
    ),
  ],
};

function requestOf(
  values: Values,
  changes: Partial<TryInput> & { endpoint?: ApiDocEndpoint } = {},
  token = 'T',
) {
  const endpoint = changes.endpoint ?? ENDPOINT;
  const form = tryFormOf(endpoint);
  const input: TryInput = { endpoint, form, values, files: {}, mode: 'fields', json: '', ...changes };
  const [url, request] = tryRequestOf(input, 'https://api.test/api/v1', token) ?? [];
  return { url, body: request?.body, headers: request?.headers as Record<string, string> | undefined };
}

test('an address holds what was typed, encoded, and leaves out what was not', () => {
  expect(requestOf({ id: 'a/b', search: ' nasi goreng ' }).url).toBe(
    'https://api.test/api/v1/customers/a%2Fb/notes?search=nasi%20goreng',
  );
  expect(requestOf({ search: '  ' }).url).toBe('https://api.test/api/v1/customers/id/notes');
});

describe('a typed field is sent as what it means', () => {
  test.each([
    ['phone', '0812', '0812'],
    ['phone', 'true', 'true'],
    ['amount', '1e3', 1000],
    ['amount', '007', 7],
    ['any', 'true', true],
    ['any', 'null', null],
    ['any', 'Infinity', 'Infinity'],
    ['any', '[1]', '[1]'],
    ['items', '[{"qty":1}]', [{ qty: 1 }]],
  ])('%s: %s', (name, text, sent) => {
    expect(JSON.parse(requestOf({ [name]: text }).body as string)).toEqual({ [name]: sent });
  });
});

test('only a signed endpoint gets the token, and only a body has a type', () => {
  const open = { ...ENDPOINT, auth: 'Public', method: 'GET' };
  expect(requestOf({}).headers).toEqual({ Authorization: 'Bearer T', 'Content-Type': 'application/json' });
  expect(requestOf({}, {}, '').headers).toEqual({ 'Content-Type': 'application/json' });
  expect(requestOf({ phone: '1' }, { endpoint: open })).toMatchObject({ headers: {}, body: undefined });
});

test('written JSON goes as it stands, and a broken one not at all', () => {
  expect(requestOf({ phone: '1' }, { mode: 'json', json: ' {"a": 1} ' }).body).toBe('{"a": 1}');
  expect(requestOf({}, { mode: 'json', json: '' }).body).toBe('{}');
  expect(requestOf({}, { mode: 'json', json: '{"a"' }).url).toBeUndefined();
});

test('a file makes the body a form, in place of JSON', () => {
  const endpoint = { ...ENDPOINT, tabs: [table('Body', ['name', 'string'], ['photo', 'File'])] };
  const files = { photo: new File(['x'], 'foto.png') };
  const { body, headers } = requestOf({ name: ' Sari ' }, { endpoint, files });
  expect([...(body as FormData).keys()]).toEqual(['name', 'photo']);
  expect((body as FormData).get('name')).toBe('Sari');
  expect(headers).toEqual({ Authorization: 'Bearer T' });
});

test('fields become JSON and JSON fields, and what was written stays', () => {
  const { body } = tryFormOf(ENDPOINT);
  const values = { phone: '0812', any: '{"a":[1]}' };
  const json = jsonFromFields('{}', body, values);
  expect(JSON.parse(json)).toEqual({ phone: '0812', any: { a: [1] } });
  expect(jsonFromFields('{"phone":1}', body, values)).toBe('{"phone":1}');
  expect(fieldsFromJson('{"phone": "0813", "any": null, "other": 1}', body, values)).toEqual({
    phone: '0813',
    any: 'null',
  });
  expect(fieldsFromJson('{"phone"', body, values)).toEqual(values);
});

test('an answer is shown as text, whatever stands in it', () => {
  const shown = renderJsonHtml({ '<b>': ['<img src=x onerror="alert(1)">', '/* <i> */'], empty: {} });
  expect(shown.replace(/<\/?span[^>]*>/g, '')).not.toMatch(/[<>]/);
  expect(shown.split('\n')[2]).toMatch(/^ {4}<span class="dr-str">/);
});
