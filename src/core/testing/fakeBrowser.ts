import { vi } from 'vitest';

/** The parts of a browser that the core touches, for tests that run without one. */
export function fakeBrowser() {
  const stored = new Map<string, string>();
  const location = {
    origin: 'http://shop.test',
    hostname: 'shop.test',
    protocol: 'http:',
    pathname: '/dashboard',
    assign: vi.fn<(to: string) => void>(),
  };
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => void stored.set(key, value),
    removeItem: (key: string) => void stored.delete(key),
  });
  vi.stubGlobal('document', { cookie: '' });
  vi.stubGlobal('location', location);
  vi.stubGlobal('addEventListener', () => {});
  return { stored, location };
}

export function fakeToken(claims: Record<string, unknown>): string {
  return `head.${btoa(JSON.stringify(claims))}.signature`;
}
