/** The chosen quantities, each at most what is left: somebody else may have taken some meanwhile. */
export function tickedWithin(
  lines: { id: string; max: number }[],
  chosen: Record<string, number>,
): Record<string, number> {
  const within = lines.map(({ id, max }) => [id, Math.min(chosen[id] ?? 0, max)] as const);
  return Object.fromEntries(within.filter(([, qty]) => qty > 0));
}
