import type { Write } from '#offline/sendOrQueue.ts';

/**
 * Sends a write, or queues it; see `sendOrQueue`. Lists are read far more often than changed, so
 * what a write needs comes with the first one.
 */
export async function writeOrQueue<T>(write: Write, provisional?: (id: string) => T): Promise<T> {
  const { sendOrQueue } = await import('#offline/sendOrQueue.ts');
  return sendOrQueue(write, provisional);
}
