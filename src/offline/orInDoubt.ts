import { ApiError, InDoubt } from '#core/api.ts';
import { isRefusal } from '#offline/offlineCache.ts';

/** For a write that moves money: a breakdown of the backend leaves open whether it was carried out. */
export async function orInDoubt<T>(write: Promise<T>): Promise<T> {
  try {
    return await write;
  } catch (failure) {
    throw failure instanceof ApiError && !isRefusal(failure) ? new InDoubt(failure) : failure;
  }
}
