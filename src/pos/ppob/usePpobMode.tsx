import { useQuery } from '@tanstack/react-query';
import { useEffect, useMemo, useState } from 'react';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import type { CartItem } from '#pos/cart/cart.ts';
import { POS_KEYS } from '#pos/posApi.ts';
import { ppobStoreApi } from '#ppob/ppobStore.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { useStableCallback } from '#ui/useStableCallback.ts';

const PpobSalePanel = lazyPart(async () => (await import('#pos/ppob/PpobSalePanel.tsx')).PpobSalePanel);

/** The sale of digital products in place of the product grid; nothing until the store's catalogue is read. */
export function usePpobMode(items: CartItem[], onAdd: (line: CartItem) => boolean) {
  const { user } = useAuth();
  const [isOn, setOn] = useState(false);
  const { data: catalog } = useQuery({
    queryKey: POS_KEYS.ppobCatalog,
    queryFn: ppobStoreApi.posCatalog,
    retry: false,
    staleTime: 60_000,
  });
  const hasCatalog = catalog !== undefined;
  useEffect(() => {
    if (hasCatalog) PpobSalePanel.preload();
  }, [hasCatalog]);
  const add = useStableCallback(onAdd);
  const cartLine = items.find((line) => line.ppob) ?? null;
  const canTopup = isFullAccessRole(user?.role);

  // The same object while nothing of it changes: the product side is drawn anew with each other one.
  return useMemo(
    () =>
      catalog && {
        isOn,
        onToggle: setOn,
        panel: (
          <PpobSalePanel
            rows={catalog.products ?? []}
            tokenBalance={catalog.tokenBalance ?? 0}
            canTopup={canTopup}
            cartLine={cartLine}
            onAdd={add}
            onBack={() => setOn(false)}
          />
        ),
      },
    [catalog, isOn, canTopup, cartLine, add],
  );
}
