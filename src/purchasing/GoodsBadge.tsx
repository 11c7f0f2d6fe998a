import { Badge } from '#ui/Badge.tsx';

/** Tells a product from a raw material where both are bought. */
export function GoodsBadge({ kind }: { kind: 'product' | 'material' }) {
  return kind === 'product' ? <Badge variant="success" label="P" /> : <Badge variant="warning" label="B" />;
}
