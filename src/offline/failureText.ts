import { ApiError, NoAnswer } from '#core/api.ts';

export const NO_ANSWER = new NoAnswer().message;

/** Why a write was not sent, as a shopkeeper reads it: browsers word a lost network in their own way. */
export function failureText(failure: unknown): string {
  return failure instanceof ApiError ? failure.message : NO_ANSWER;
}
