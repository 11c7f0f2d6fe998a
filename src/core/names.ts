import { readStoredJson, writeStored } from '#core/storage.ts';

const KEY = 'kalvoro_names';

interface Named {
  id: string;
  name: string;
}

const names = () => readStoredJson<Record<string, string>>(KEY) ?? {};

/** Remembers what the people and outlets of this device are called. */
export function rememberNames(...named: (Named | null | undefined)[]): void {
  const all = names();
  for (const one of named) if (one) all[one.id] = one.name;
  writeStored(KEY, JSON.stringify(all));
}

/** What somebody, or an outlet, was called when this device last heard of them. */
export const rememberedName = (id = ''): string | undefined => names()[id];
