export const AVATAR_COLORS = [
  '#BFDBFE',
  '#FDE68A',
  '#A7F3D0',
  '#DDD6FE',
  '#FBCFE8',
  '#FCA5A5',
  '#BAE6FD',
  '#D1FAE5',
] as const;

/**
 * The background of a customer's initials: the remainder of the id's digits, read as one number. Its last
 * three decide that; all the digits of a long id are more than a number holds exactly.
 */
export function customerColor(id: string): string {
  return AVATAR_COLORS[Number(id.replace(/\D/g, '').slice(-3)) % AVATAR_COLORS.length]!;
}
