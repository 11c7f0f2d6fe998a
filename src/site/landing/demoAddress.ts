/** The brand's name as it would stand in an address. */
export function demoSlug(brandName: string): string {
  return brandName.toLowerCase().replace(/[^a-z0-9]+/g, '') || 'kalvoro';
}
