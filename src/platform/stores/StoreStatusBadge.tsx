import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { aktif: 'Aktif', nonaktif: 'Nonaktif' },
  en: { aktif: 'Active', nonaktif: 'Inactive' },
} satisfies TextDictionary;

export function StoreStatusBadge({ isActive }: { isActive: boolean }) {
  const t = useT(TEXTS);
  return <Badge label={t(isActive ? 'aktif' : 'nonaktif')} variant={isActive ? 'success' : 'neutral'} />;
}
