import type { CartItem } from '#pos/cart/cart.ts';

/** Marks a line of the cart with the product's colour and initials. */
export function ItemSquare({ item }: { item: CartItem }) {
  return (
    <span
      aria-hidden
      className="flex size-10 shrink-0 items-center justify-center rounded-control text-caption font-semibold text-ink-soft"
      style={{ backgroundColor: item.color }}
    >
      {item.initials}
    </span>
  );
}
