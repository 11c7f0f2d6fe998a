import { formatNumber } from '#core/format.ts';
import { Badge } from '#ui/Badge.tsx';
import { Icon } from '#ui/Icon.tsx';

interface WaitingBadgeProps {
  /** None until it is known. */
  count: number | undefined;
  /** What they wait for, after the number. */
  text: string;
}

/** A warning that somebody waits for a decision. */
export function WaitingBadge({ count, text }: WaitingBadgeProps) {
  if (!count) return null;
  return (
    <Badge
      variant="warning"
      label={
        <>
          <Icon name="solar:danger-triangle-linear" className="size-3.5" />
          {formatNumber(count)} {text}
        </>
      }
    />
  );
}
