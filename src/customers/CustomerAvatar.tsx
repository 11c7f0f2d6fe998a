import { getInitials } from '#core/format.ts';
import type { Customer } from '#customers/customers.ts';

interface CustomerAvatarProps {
  customer: Pick<Customer, 'id' | 'name' | 'initials' | 'color'>;
  /** Picks the colour of a customer who has none. */
  colorFor: (id: string) => string;
}

export function CustomerAvatar({ customer, colorFor }: CustomerAvatarProps) {
  return (
    <span
      aria-hidden
      style={{ backgroundColor: customer.color || colorFor(customer.id) }}
      className="flex size-10 shrink-0 items-center justify-center rounded-full text-small font-bold text-ink"
    >
      {customer.initials || getInitials(customer.name)}
    </span>
  );
}
