import { CustomerLevelBadge } from '#customers/CustomerLevelBadge.tsx';
import type { CustomerLevel } from '#customers/customerLevels.ts';

/** Names the field of a level's price, and is no higher than the plain names beside it. */
export function LevelName({ level }: { level: CustomerLevel }) {
  return (
    <span className="-my-0.5 inline-block max-w-full align-middle">
      <CustomerLevelBadge {...level} />
    </span>
  );
}
