import { apiFetch, apiSend } from '#core/api.ts';

/** A question with its answer, as customers find them in the shop's help. */
export interface OnlineFaq {
  id: string;
  /** The heading above the question; may be empty. */
  category: string;
  question: string;
  answer: string;
  /** Customers see it. */
  isActive: boolean;
}

export type OnlineFaqInput = Omit<OnlineFaq, 'id'>;

export const FAQ_KEY = ['online-faq'];

const pathOf = (id: string) => `/online/faq/${encodeURIComponent(id)}`;

export const faqApi = {
  list: () => apiFetch<OnlineFaq[]>('/online/faq'),
  create: (body: OnlineFaqInput) => apiSend<OnlineFaq>('POST', '/online/faq', body),
  update: (id: string, body: OnlineFaqInput) => apiSend('PUT', pathOf(id), body),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};
