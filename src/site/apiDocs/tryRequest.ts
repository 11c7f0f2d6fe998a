import type { ApiDocEndpoint } from '#site/apiDocs/apiDocs.ts';
import type { ApiDocEnv } from '#site/apiDocs/environment.ts';
import { bodyOf, isFile, type TryForm, type Values } from '#site/apiDocs/tryForm.ts';

export type BodyMode = 'fields' | 'json';

export interface TryInput {
  endpoint: ApiDocEndpoint;
  form: TryForm;
  values: Values;
  files: Record<string, File>;
  mode: BodyMode;
  json: string;
}

export interface TryResponse {
  parsedJson: unknown;
  /** Compact JSON, the text as it came, or why none came. */
  rawText: string;
  accessToken?: string | null;
  /** No answer came. */
  isError: boolean;
  statusCode: number | 'Error';
  isOk: boolean;
  /** In milliseconds, until the status was there. */
  elapsed: number;
}

/** The last answer of any endpoint. */
export interface LastResponse {
  /** Whose backend answered: its token is good there alone. */
  env: ApiDocEnv;
  method: string;
  path: string;
  statusCode: number | 'Error';
  isOk: boolean;
  elapsed: number;
  raw: string;
  accessToken?: string | null;
  isError?: boolean;
}

function isJson(text: string): boolean {
  try {
    JSON.parse(text);
    return true;
  } catch {
    return false;
  }
}

/** The body with its type, or undefined when the written JSON is broken. */
function requestBody(input: TryInput): Pick<RequestInit, 'headers' | 'body'> | undefined {
  const { endpoint, form, values, files, mode, json } = input;
  const chosen = form.body.filter((field) => isFile(field) && files[field.name]);
  if (mode === 'fields' && chosen.length > 0) {
    const body = new FormData();
    for (const { name } of form.body.filter((field) => !isFile(field))) {
      const text = (values[name] ?? '').trim();
      if (text) body.append(name, text);
    }
    for (const { name } of chosen) body.append(name, files[name]!);
    return { body };
  }
  if (['GET', 'DELETE'].includes(endpoint.method)) return {};
  const body = mode === 'json' ? json.trim() || '{}' : JSON.stringify(bodyOf(form.body, values));
  return isJson(body) ? { headers: { 'Content-Type': 'application/json' }, body } : undefined;
}

/** The request that the form describes, or undefined when the written JSON is broken. */
export function tryRequestOf(
  input: TryInput,
  baseUrl: string,
  token: string,
): [string, RequestInit] | undefined {
  const { endpoint, form, values } = input;
  const content = requestBody(input);
  if (!content) return undefined;
  let { path } = endpoint;
  for (const name of form.pathParams)
    path = path.replace(`:${name}`, () => encodeURIComponent(values[name] || name));
  const query = form.query.flatMap(({ name }) => {
    const text = (values[name] ?? '').trim();
    return text ? [`${encodeURIComponent(name)}=${encodeURIComponent(text)}`] : [];
  });
  const url = baseUrl + path + (query.length > 0 ? `?${query.join('&')}` : '');
  const isSigned = endpoint.auth !== 'Public' && token !== '';
  const headers = { ...(isSigned ? { Authorization: `Bearer ${token}` } : {}), ...content.headers };
  // The app's own sign-in travels in a cookie, and is nobody's here.
  return [url, { method: endpoint.method, body: content.body, headers, credentials: 'omit' }];
}

export async function sendTryRequest(url: string, request: RequestInit): Promise<TryResponse> {
  const started = performance.now();
  const passed = () => Math.round(performance.now() - started);
  try {
    const answer = await fetch(url, request);
    const elapsed = passed();
    const text = await answer.text();
    const parsedJson = isJson(text) ? JSON.parse(text) : null;
    return {
      parsedJson,
      rawText: isJson(text) ? JSON.stringify(parsedJson) : text,
      accessToken: parsedJson?.data?.accessToken ?? null,
      isError: false,
      statusCode: answer.status,
      isOk: answer.ok,
      elapsed,
    };
  } catch (error) {
    const rawText = `${(error as Error).message}\n\nCheck CORS or network.`;
    return { parsedJson: null, rawText, isError: true, statusCode: 'Error', isOk: false, elapsed: passed() };
  }
}
