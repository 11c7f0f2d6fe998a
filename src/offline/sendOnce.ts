import { newClientRef } from '#offline/clientRefs.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { currentScope } from '#offline/scope.ts';
import { sendAsOwner } from '#offline/sendAsOwner.ts';

/** Writes that got no answer, by what they say. */
const unanswered = new Map<string, { clientRef: string; triedAt: number }>();
/** Who says the same after a longer time means it anew: another visit, another advance. */
const SAME_WRITE_MS = 60 * 60_000;

/**
 * Sends a write that moves goods or money and can't wait in a queue. When no answer came, nobody knows
 * whether it was carried out: the same write tried again carries the same key, and counts once.
 */
export async function sendOnce<T>(method: 'POST' | 'PUT', path: string, body: object): Promise<T> {
  const content = JSON.stringify([currentScope(), method, path, body]);
  const last = unanswered.get(content);
  const isSame = last && Date.now() - last.triedAt < SAME_WRITE_MS;
  const clientRef = isSame ? last.clientRef : newClientRef();
  unanswered.set(content, { clientRef, triedAt: Date.now() });
  try {
    const answer = await sendAsOwner<T>(method, path, { ...body, clientRef });
    unanswered.delete(content);
    return answer;
  } catch (failure) {
    if (isRefusal(failure)) unanswered.delete(content);
    throw failure;
  }
}
