import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { movedRoute, type PpobDefaultProduct, primaryRoute } from '#ppob/catalog/defaultProducts.ts';
import type { PpobChannel } from '#ppob/catalog/ppobChannels.ts';
import { useRouteWrites } from '#ppob/catalog/usePpobDefaultProducts.ts';

const TEXTS = {
  id: {
    utama: 'Jalur utama saat ini',
    nonaktif: 'Jalur {name} nonaktif',
    jadikan: 'Jadikan {name} jalur utama',
  },
  en: {},
} satisfies TextDictionary;

interface RoutePriceCellProps {
  product: PpobDefaultProduct;
  channel: PpobChannel;
}

/** What one supplier asks for a product. A press buys it there first. */
export function RoutePriceCell({ product, channel: { slug, name } }: RoutePriceCellProps) {
  const t = useT(TEXTS);
  const { reorder, busy } = useRouteWrites(product.id);
  const { routes } = product;
  const at = routes.findIndex(({ channelSlug, providerSlug }) => (channelSlug ?? providerSlug) === slug);
  const route = routes[at];
  if (!route) return <span className="px-2">–</span>;

  const isPrimary = route === primaryRoute(product);
  const isOff = route.status !== 'active';
  const hint = t(isPrimary ? 'utama' : isOff ? 'nonaktif' : 'jadikan', { name });
  return (
    <button
      type="button"
      title={hint}
      aria-label={`${formatRupiahTight(Number(route.buyPrice))}, ${hint}: ${product.name}`}
      disabled={isOff}
      // The pressed one becomes the first, and keeps the focus.
      aria-disabled={busy || isPrimary || undefined}
      onClick={() => !busy && !isPrimary && reorder.mutate(movedRoute(routes, at, 0))}
      className={cn(
        'numeric h-10 w-full rounded-control border border-transparent px-1 text-right text-small enabled:hover:border-line',
        isPrimary && 'border-success bg-success-soft font-semibold text-success',
        isOff && 'text-ink-faint line-through',
      )}
    >
      {formatRupiahTight(Number(route.buyPrice))}
    </button>
  );
}
