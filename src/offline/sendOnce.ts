import { newClientRef } from '#offline/clientRefs.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { currentScope } from '#offline/scope.ts';
import { sendAsOwner } from '#offline/sendAsOwner.ts';

/** Keys of writes that got no answer. */
const unanswered = new Map<string, string>();

/**
 * Sends a write that moves goods or money and can't wait in a queue. When no answer came, nobody knows
 * whether it was carried out: the same write tried again carries the same key, and counts once.
 */
export async function sendOnce<T>(method: 'POST' | 'PUT', path: string, body: object): Promise<T> {
  const content = JSON.stringify([currentScope(), method, path, body]);
  const clientRef = unanswered.get(content) ?? newClientRef();
  unanswered.set(content, clientRef);
  try {
    const answer = await sendAsOwner<T>(method, path, { ...body, clientRef });
    unanswered.delete(content);
    return answer;
  } catch (failure) {
    if (isRefusal(failure)) unanswered.delete(content);
    throw failure;
  }
}
