import { afterEach, expect, test, vi } from 'vitest';
import { resolvePendingClientRef } from '#offline/clientRefs.ts';

afterEach(() => vi.unstubAllGlobals());

test('the same cart keeps its reference, another gets a new one', () => {
  const kept = new Map<string, string>([['ref', '{"cartKey":"a","clientRef":7}']]);
  vi.stubGlobal('sessionStorage', {
    getItem: (key: string) => kept.get(key) ?? null,
    setItem: (key: string, value: string) => kept.set(key, value),
  });
  const first = resolvePendingClientRef('ref', 'a');
  expect(first).toMatch(/^off_[0-9a-f-]{36}$/);
  expect(resolvePendingClientRef('ref', 'a')).toBe(first);
  expect(resolvePendingClientRef('ref', 'b')).not.toBe(first);
});
