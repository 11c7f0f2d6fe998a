import { type TextDictionary, useT } from '#core/lang.tsx';
import { isPublic, type Review } from '#online/reviews/reviews.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { dipublikasi: 'Dipublikasi', menunggu: 'Menunggu', disembunyikan: 'Disembunyikan' },
  en: { dipublikasi: 'Published', menunggu: 'Pending', disembunyikan: 'Hidden' },
} satisfies TextDictionary;

/** Whether customers see a review. */
export function ReviewStatusBadge({ status }: Pick<Review, 'status'>) {
  const t = useT(TEXTS);
  if (isPublic({ status })) return <Badge variant="success" label={t('dipublikasi')} />;
  if (status === 'pending') return <Badge variant="warning" label={t('menunggu')} />;
  return <Badge label={t('disembunyikan')} />;
}
