const words = (segment = '') => segment.replaceAll('-', ' ');
const sentence = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** "categories" is "category", "addresses" is "address"; what is no English plural stays. */
function one(noun: string): string {
  if (noun.length < 5 || /[^s]us$/.test(noun)) return noun;
  return noun.replace(/(ies|sses|s)$/, (end) => ({ ies: 'y', sses: 'ss' })[end] ?? '');
}

const RECORD_VERBS: Record<string, string> = { GET: 'Get', PUT: 'Update', PATCH: 'Update', DELETE: 'Delete' };

/**
 * What an endpoint does, read from its path: "PUT /customers/:id" is "Update customer", and "PUT /orders/:id/void"
 * is "Order: void". `isResource` says of the path whether it can be read too.
 */
export function labelOf(method: string, path: string, answersList: boolean, isResource: boolean): string {
  const segments = path.split('/').slice(1);
  const [last = '', owner] = segments
    .filter((segment) => !segment.startsWith(':'))
    .map(words)
    .toReversed();
  const verb = RECORD_VERBS[method];
  if (segments.at(-1)!.startsWith(':')) return `${verb ?? 'Send'} ${one(last)}`;

  const isOfRecord = segments.at(-2)?.startsWith(':');
  if (method === 'GET' && answersList && !isOfRecord && (!owner || one(last) !== last)) return `List ${last}`;
  if (method === 'DELETE' || (method === 'GET' && !owner)) return `${verb} ${last}`;
  if (method !== 'GET' && isResource) return `${verb ?? 'Create'} ${one(last)}`;
  if (!owner || owner === 'auth') return sentence(last);
  return `${sentence(isOfRecord ? one(owner) : owner)}: ${last}`;
}
