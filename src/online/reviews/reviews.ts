import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';

type ReviewStatus = 'visible' | 'published' | 'pending' | 'hidden';

/** A review as the backend has it. */
interface StoredReview {
  id: string;
  productId: string;
  buyerName?: string | null;
  rating: number;
  text?: string | null;
  replyText?: string | null;
  replyDate?: string | null;
  status: ReviewStatus;
  createdAt: string;
}

/** What a buyer of the online shop says about a product. */
export interface Review {
  id: string;
  productId: string;
  customerName: string;
  /** 1 to 5 stars. */
  rating: number;
  comment?: string;
  replyText?: string;
  replyAt?: string;
  status: ReviewStatus;
  createdAt: string;
}

export function toReview({ buyerName, text, replyText, replyDate, ...review }: StoredReview): Review {
  return {
    ...review,
    customerName: buyerName || '-',
    comment: text ?? undefined,
    replyText: replyText ?? undefined,
    replyAt: replyDate ?? undefined,
  };
}

interface ReviewListParams {
  search?: string;
  rating?: string;
  status?: string;
  sort: string;
  page: number;
  pageSize: number;
}

export const REVIEWS_KEY = ['reviews'];

const pathOf = (id: string) => recordPath('/reviews', id);

export async function listReviews(params: ReviewListParams): Promise<PagedList<Review>> {
  const answer = await apiFetch<PagedList<StoredReview>>(`/reviews${qs({ ...params })}`);
  return { ...answer, data: (answer.data ?? []).map(toReview) };
}

export const replyToReview = (id: string, replyText: string) =>
  apiSend('PUT', `${pathOf(id)}/reply`, { replyText });

export const setReviewStatus = (id: string, status: 'visible' | 'hidden') =>
  apiSend('PUT', `${pathOf(id)}/status`, { status });

export const isPublic = ({ status }: Pick<Review, 'status'>) =>
  status === 'visible' || status === 'published';

/** What the reviews on screen come to. */
export function reviewStats(reviews: readonly Review[]) {
  const sum = reviews.reduce((total, { rating }) => total + rating, 0);
  return {
    avg: reviews.length && Math.round((sum / reviews.length) * 10) / 10,
    unreplied: reviews.filter(({ replyText, status }) => !replyText && status !== 'hidden').length,
  };
}
