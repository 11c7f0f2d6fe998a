import { ORDER_TYPE_META } from '#pos/cart/cart.ts';

/** The same words on the screen and on paper, in every language; an unknown code shows as it is. */
const OT_LABEL: Record<string, string> = Object.fromEntries(
  ORDER_TYPE_META.map(({ value, label }) => [value, label]),
);

/** How a sale leaves the shop; for guests in the house also where they sit. */
export function orderTypeText(type?: string | null, table?: string | null): string | undefined {
  if (!type) return undefined;
  const label = OT_LABEL[type] ?? type;
  return type === 'dine_in' && table ? `${label}, ${table}` : label;
}
