import { isNativeApp } from '#core/phone.ts';

/** Android ends the phone app whenever it likes, and with it what a tab keeps: there is only one anyway. */
const storage = () => (isNativeApp() ? localStorage : sessionStorage);

/** What the tab's storage refused. It lasts until the page is loaded anew, so that work can end. */
const refused = new Map<string, object>();

/** A record of this browser tab; undefined when it is missing or unreadable. */
export function readTabRecord<T extends object>(key: string): T | undefined {
  const kept = refused.get(key);
  if (kept) return kept as T;
  try {
    const record = JSON.parse(storage().getItem(key) ?? 'null');
    return record && typeof record === 'object' ? record : undefined;
  } catch {
    return undefined;
  }
}

/** Keeps a record for this tab, or removes it. Never fails. */
export function writeTabRecord(key: string, record?: object): void {
  refused.delete(key);
  try {
    if (record) storage().setItem(key, JSON.stringify(record));
    else storage().removeItem(key);
  } catch {
    if (!record) return;
    refused.set(key, record);
    // An older record must not come back with a reload.
    dropStored(key);
  }
}

function dropStored(key: string): void {
  try {
    storage().removeItem(key);
  } catch {
    // A closed storage holds none.
  }
}
