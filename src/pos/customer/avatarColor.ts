const AVATAR_PALETTE = ['#BFDBFE', '#FDE68A', '#A7F3D0', '#DDD6FE', '#FBCFE8', '#FCA5A5', '#BAE6FD'] as const;

/** The background of a customer's initials at the cashier. */
export function avatarColorFor(id: string): string {
  let hash = 0;
  for (let i = 0; i < id.length; i += 1) hash = (31 * hash + id.charCodeAt(i)) & 0xffff;
  return AVATAR_PALETTE[hash % AVATAR_PALETTE.length]!;
}
