/** The sales that this page is sending. */
const held = new Set<string>();

/**
 * Sends one sale while nobody else does: two open tabs know the same waiting sales, and a sale that is
 * just being paid already stands among them. Gives nothing when somebody else is at it.
 */
export async function holdSale<T>(id: string, send: () => Promise<T>): Promise<T | undefined> {
  if (held.has(id)) return undefined;
  held.add(id);
  try {
    // A page without encryption has no locks. The backend keeps one sale for each reference anyway.
    if (!globalThis.navigator?.locks) return await send();
    return await navigator.locks.request(`kalvoro-sale-${id}`, { ifAvailable: true }, async (lock) =>
      lock ? await send() : undefined,
    );
  } finally {
    held.delete(id);
  }
}
