import { type ApiDocEndpoint, isParams } from '#site/apiDocs/apiDocs.ts';

export interface TryField {
  name: string;
  /** "string" where the documentation gives none. */
  type: string;
  isRequired: boolean;
  placeholder: string;
}

/** What can be filled in to try an endpoint. */
export interface TryForm {
  pathParams: string[];
  query: TryField[];
  /** Those of the type "File" take a file. */
  body: TryField[];
}

export type Values = Record<string, string>;

export const PATH_PARAM = /:([a-z]+)/gi;

export const isFile = ({ type }: TryField) => type === 'File';

export function tryFormOf({ path, tabs = [] }: ApiDocEndpoint): TryForm {
  const form: TryForm = {
    pathParams: [...path.matchAll(PATH_PARAM)].map(([, name]) => name!),
    query: [],
    body: [],
  };
  for (const tab of tabs.filter(isParams)) {
    const fields = tab.rows.map((row) => ({
      name: row[0] ?? '',
      type: row[1] || 'string',
      isRequired: row.at(-1)?.startsWith('required') ?? false,
      placeholder: row.length >= 3 ? row.at(-1)! : '',
    }));
    form[/query|param/i.test(tab.name) ? 'query' : 'body'].push(...fields);
  }
  return form;
}

const asText = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value));

export function exampleValues({ examples = {} }: ApiDocEndpoint): Values {
  return Object.fromEntries(
    Object.entries(examples).map(([name, value]) => [name.replace(/^:/, ''), asText(value)]),
  );
}

const WORDS: Record<string, unknown> = { true: true, false: false, null: null };

function parsed(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** What a typed text means where no type is known: a word of JSON, a number, or itself. */
function plainValue(text: string): unknown {
  if (Object.hasOwn(WORDS, text)) return WORDS[text];
  const number = Number(text);
  return Number.isFinite(number) ? number : text;
}

/** The same, with lists and objects written as JSON. */
export function toBodyValue(text: string): unknown {
  const value = plainValue(text);
  return typeof value === 'string' ? parsed(value) : value;
}

/** Phone numbers and PINs keep their zero; a list is sent as one. */
function valueFor({ type }: TryField, text: string, otherwise: (text: string) => unknown): unknown {
  if (/^string\b/i.test(type)) return text;
  return /^(array|object)\b/i.test(type) ? parsed(text) : otherwise(text);
}

/** The body that the filled fields make. */
export function bodyOf(fields: TryField[], values: Values, convert = plainValue): Record<string, unknown> {
  const filled = fields.flatMap((field) => {
    const text = isFile(field) ? '' : (values[field.name] ?? '').trim();
    return text ? [[field.name, valueFor(field, text, convert)] as const] : [];
  });
  return Object.fromEntries(filled);
}

/** The filled fields as a text to go on with, unless one was written already. */
export function jsonFromFields(json: string, fields: TryField[], values: Values): string {
  if (!['', '{}'].includes(json.trim())) return json;
  const body = bodyOf(fields, values, toBodyValue);
  return Object.keys(body).length > 0 ? JSON.stringify(body, null, 2) : '';
}

/** The fields with what a written text says of them; a broken one says nothing. */
export function fieldsFromJson(json: string, fields: TryField[], values: Values): Values {
  const body = parsed(json);
  if (!body || typeof body !== 'object') return values;
  const said = fields
    .filter((field) => !isFile(field) && Object.hasOwn(body, field.name))
    .map(({ name }) => [name, asText((body as Record<string, unknown>)[name])]);
  return { ...values, ...Object.fromEntries(said) };
}
