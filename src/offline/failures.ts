import { ApiError, InDoubt, NoAnswer } from '#core/api.ts';

/** The backend broke down: a write may have been carried out before. */
export const isBreakdown = (failure: unknown) => failure instanceof ApiError && failure.status >= 500;

/** Too much came at once: nothing was done, and whatever is sent next would be turned away as well. */
export const isPutOff = (failure: unknown) => failure instanceof ApiError && failure.status === 429;

/** A refusal is the backend's own answer. Its breakdowns and "too much at once" mean "no answer", as all else does. */
export const isRefusal = (failure: unknown) =>
  failure instanceof ApiError && !isBreakdown(failure) && !isPutOff(failure);

/** Whether an answer says nothing of an earlier attempt: sign in first, come back later, something broke. */
export const isNoVerdict = (failure: unknown) =>
  failure instanceof ApiError && (!isRefusal(failure) || [401, 408].includes(failure.status));

/** For a write that moves money: a breakdown of the backend leaves open whether it was carried out. */
export async function orInDoubt<T>(write: Promise<T>): Promise<T> {
  try {
    return await write;
  } catch (failure) {
    throw isBreakdown(failure) ? new InDoubt(failure) : failure;
  }
}

export const NO_ANSWER = new NoAnswer().message;
export const BROKE_DOWN = 'Server sedang bermasalah';

/** Why a write still waits, as a shopkeeper reads it: browsers word a lost network in their own way. */
export function reasonOf(failure: unknown): string {
  if (isBreakdown(failure)) return BROKE_DOWN;
  return isRefusal(failure) ? (failure as ApiError).message : NO_ANSWER;
}
