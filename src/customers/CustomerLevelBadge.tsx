import type { CustomerLevel } from '#customers/customerLevels.ts';

const NO_COLOR = '#9CA1A8';

/** A level's name in its colour, on a light tint of it. The text is darkened, so that any colour can be read. */
export function CustomerLevelBadge({ name, color }: Pick<CustomerLevel, 'name' | 'color'>) {
  const shade = color || NO_COLOR;
  return (
    <span
      title={name}
      style={{ backgroundColor: `${shade}22`, color: `color-mix(in oklab, ${shade}, black 40%)` }}
      className="inline-block max-w-full align-middle min-w-0 truncate rounded-full px-2 py-0.5 text-caption font-semibold"
    >
      {name}
    </span>
  );
}
