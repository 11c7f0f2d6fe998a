const AVATAR_COLORS = [
  '#BFDBFE',
  '#FDE68A',
  '#A7F3D0',
  '#DDD6FE',
  '#FBCFE8',
  '#FCA5A5',
  '#BAE6FD',
  '#D1FAE5',
] as const;

/** The background of a customer's initials, by the digits of the id. */
export function customerColor(id: string): string {
  return AVATAR_COLORS[Number(id.replace(/\D/g, '')) % AVATAR_COLORS.length]!;
}
