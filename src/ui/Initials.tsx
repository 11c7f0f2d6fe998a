import { getInitials } from '#core/format.ts';

export function Initials({ name }: { name: string }) {
  return (
    <span
      aria-hidden
      className="flex size-9 shrink-0 items-center justify-center rounded-full bg-accent-soft text-small font-bold text-accent"
    >
      {getInitials(name)}
    </span>
  );
}
