import { type CustomerLevel, levelColor } from '#customers/customerLevels.ts';

/** A level's name in its colour, on a light tint of it. The text is darkened, so that any colour can be read. */
export function CustomerLevelBadge({ name, color }: Pick<CustomerLevel, 'name' | 'color'>) {
  const shade = levelColor({ color });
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
