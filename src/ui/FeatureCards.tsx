import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

interface FeatureCardsProps {
  features: readonly { icon: string; title: string; description: string }[];
  /** The columns of the grid. */
  className: string;
}

/** What a service does for a store, for those who don't have it yet. */
export function FeatureCards({ features, className }: FeatureCardsProps) {
  return (
    <ul className={cn('grid gap-3', className)}>
      {features.map(({ icon, title, description }) => (
        <li key={title} className="rounded-card border border-line bg-surface p-4">
          <Icon name={icon} className="size-6 text-accent" />
          <h3 className="mt-2 text-body font-semibold">{title}</h3>
          <p className="mt-1 text-small text-ink-soft">{description}</p>
        </li>
      ))}
    </ul>
  );
}
