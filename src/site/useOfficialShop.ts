import { useQuery } from '@tanstack/react-query';

/** The platform's own online shop, as the web host of this page names it. */
interface OfficialShopConfig {
  host?: string;
  /** Who makes systems to order, on WhatsApp. */
  wa?: string;
}

async function readOfficialShop(): Promise<OfficialShopConfig> {
  const answer = await fetch('/api/official-shop');
  if (!answer.ok) throw new Error(`The shop's address was not answered: ${answer.status}`);
  return answer.json();
}

/** The menu and the shop's page ask for it once. */
export function useOfficialShop() {
  return useQuery({
    queryKey: ['official-shop-config'],
    queryFn: readOfficialShop,
    staleTime: Number.POSITIVE_INFINITY,
  });
}
