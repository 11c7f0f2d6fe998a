/** A name as addresses have it: "Kopi & Teh" gives "kopi--teh". */
export function toMarketplaceSlug(text: string): string {
  return text
    .toLowerCase()
    .trim()
    .replace(/\s+/g, '-')
    .replace(/[^a-z0-9-]/g, '');
}
