import { ApiError } from '#core/api.ts';

/** Why a write was not sent, as a shopkeeper reads it: browsers word a lost network in their own way. */
export function failureText(failure: unknown): string {
  return failure instanceof ApiError ? failure.message : 'Server belum menjawab';
}
