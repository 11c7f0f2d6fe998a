import { formatNumber } from '#core/format.ts';

/** An amount as people type it and as banks write it, for searches: "Rp500.272", "500272", "500,272.00". */
export function searchedAmount(amount: number): string {
  const grouped = formatNumber(amount);
  return [`Rp${grouped},00`, `Rp ${grouped}`, `${grouped.replaceAll('.', ',')}.00`, amount].join('\n');
}
