import { apiOrigin } from '#site/apiDocs/environment.ts';

/** The content of one documentation file. */
export interface ApiDocGroup {
  name: string;
  endpoints: ApiDocEndpoint[];
}

export interface ApiDocEndpoint {
  id: string;
  method: string;
  /** Below the base URL, with its parameters as ":id". */
  path: string;
  label?: string;
  description?: string;
  /** "Public" needs no token. */
  auth: string;
  contentType?: string;
  tabs?: (ApiDocParams | ApiDocExample)[];
  examples?: Record<string, unknown>;
  presets?: { label: string; body: unknown }[];
}

export interface ApiDocParams {
  type: 'params';
  name: string;
  label?: string;
  columns: string[];
  rows: string[][];
  note?: string;
}

interface ApiDocExample {
  type: string;
  name: string;
  label?: string;
  body?: unknown;
}

export const isParams = (tab: ApiDocParams | ApiDocExample): tab is ApiDocParams => tab.type === 'params';

export const titleOf = ({ label, description }: ApiDocEndpoint) => label ?? description ?? '';

const FILES = [
  'auth',
  'user',
  'dashboard',
  'store',
  'outlet',
  'staff',
  'roles',
  'product',
  'category',
  'variant',
  'discount',
  'bundle',
  'raw-material',
  'recipe',
  'transaction',
  'shift',
  'return',
  'table',
  'supplier',
  'purchase',
  'inventory',
  'customer',
  'customer-level',
  'review',
  'chat',
  'kas',
  'finance',
  'report',
  'online',
  'shop',
  'platform',
];

/** From the backend of this build, whatever environment is chosen. */
async function readJson(path: string): Promise<unknown> {
  const answer = await fetch(apiOrigin + path, {
    headers: { 'ngrok-skip-browser-warning': 'true' },
    cache: 'no-store',
  });
  if (!answer.ok) throw new Error(`${path}: ${answer.status}`);
  return answer.json();
}

function isGroup(file: unknown): file is ApiDocGroup {
  const { name, endpoints } = (file ?? {}) as Partial<ApiDocGroup>;
  return Boolean(name) && Array.isArray(endpoints);
}

/** All groups in their order; a file that is missing or broken is left out. */
export async function readGroups(): Promise<ApiDocGroup[]> {
  const files = await Promise.allSettled(FILES.map((name) => readJson(`/public/docs/data/${name}.json`)));
  return files.flatMap((file) => (file.status === 'fulfilled' && isGroup(file.value) ? [file.value] : []));
}

export async function readVersion(): Promise<string | undefined> {
  const answer = (await readJson('/api/v1/health')) as { version?: string; data?: { version?: string } };
  return answer.version ?? answer.data?.version;
}

/** The endpoints in which every word of the query stands somewhere, in their groups. */
export function searchGroups(groups: ApiDocGroup[], query: string): ApiDocGroup[] {
  const terms = query.toLowerCase().split(/\s+/);
  return groups.flatMap((group) => {
    const endpoints = group.endpoints.filter((endpoint) => {
      const text = [endpoint.path, endpoint.method, titleOf(endpoint), group.name].join(' ').toLowerCase();
      return terms.every((term) => text.includes(term));
    });
    return endpoints.length > 0 ? [{ ...group, endpoints }] : [];
  });
}
