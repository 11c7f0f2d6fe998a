import { CustomerLevelBadge } from '#customers/CustomerLevelBadge.tsx';
import type { CustomerLevel } from '#customers/customerLevels.ts';

/** A level's badge as the label of a field, no higher than a label of plain text. */
export function LevelName({ level }: { level: CustomerLevel }) {
  return (
    <span className="-my-0.5 inline-block max-w-full align-middle">
      <CustomerLevelBadge {...level} />
    </span>
  );
}
