import { readStored, writeStored } from '#core/storage.ts';

/** The id of the brand that this device runs under; sign-in and sign-up requests carry it. */
export function getClientId(): string {
  return readStored('clientId') || 'official';
}

export function setClientId(id: string | null | undefined): void {
  writeStored('clientId', id || 'official');
}

export function hasResolvedClientId(): boolean {
  return readStored('clientId') !== null;
}
