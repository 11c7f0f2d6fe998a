import type { Write } from '#offline/sendOrQueue.ts';

/** `sendOrQueue`, whose script loads with the first write: lists are read far more often than changed. */
export async function writeOrQueue<T>(write: Write, provisional?: (id: string) => T): Promise<T> {
  const { sendOrQueue } = await import('#offline/sendOrQueue.ts');
  return sendOrQueue(write, provisional);
}
