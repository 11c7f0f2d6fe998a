import { useQuery } from '@tanstack/react-query';
import { useBrand } from '#core/brand.ts';
import { useAuth } from '#core/session.ts';
import { isRefusal } from '#offline/offlineCache.ts';
import { useOnlineSettings } from '#online/useOnlineSettings.ts';
import { APPLY_GATE_KEY, checkAvailability } from '#partners/applyGate.ts';
import { usePriceRuleConfig } from '#promotions/usePriceRuleConfig.ts';
import { useOfflineActive } from '#settings/useOfflineActive.ts';
import { type VisibleNav, visibleNav } from '#shell/menu/navRules.ts';
import { useOfficialShop } from '#site/officialShop/useOfficialShop.ts';

interface NavState extends VisibleNav {
  /** False while an answer may still change the menu. */
  isSettled: boolean;
  /** Asks once more whether the store has an online shop; set when nobody answered that. */
  retry?: () => void;
}

/** The menu of the signed-in user. */
export function useVisibleNav(): NavState {
  const { user } = useAuth();
  const isOfficialBrand = useBrand().clientId === 'official';
  const online = useOnlineSettings();
  const priceRules = usePriceRuleConfig();
  const offline = useOfflineActive();
  const gate = useQuery({
    queryKey: APPLY_GATE_KEY,
    queryFn: () => checkAvailability(),
    staleTime: 5 * 60_000,
    enabled: isOfficialBrand && user?.role.toLowerCase() === 'admin',
  });
  const officialShop = useOfficialShop();

  const nav = visibleNav({
    user,
    isOfficialBrand,
    partnerGateOpen: gate.data?.open ?? true,
    hasOnlineShop: online.settings !== null,
    dropvexConnected: online.settings?.dropvexConnected === true,
    dynamicPricing: priceRules.enabled,
    hasOfficialShop: Boolean(officialShop.data?.host),
    offline,
  });
  const isSettled = !online.isLoading && !priceRules.isLoading && !gate.isLoading && !officialShop.isLoading;
  const isUnanswered = online.settings === null && online.isError && !isRefusal(online.error);
  return { ...nav, isSettled, retry: isUnanswered ? () => void online.refetch() : undefined };
}
