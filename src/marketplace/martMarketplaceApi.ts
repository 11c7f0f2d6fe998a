import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import type { Marketplace } from '#marketplace/adminMartApi.ts';
import type {
  MarketplaceCategory,
  MarketplaceCategoryInput,
} from '#marketplace/categories/marketplaceCategories.ts';
import type { MarketplacePaymentMethod, PaymentMethodBody } from '#marketplace/methods/paymentMethods.ts';
import type { MarketplaceAdminProduct } from '#marketplace/products/marketplaceProducts.ts';
import type { MarketplaceMember } from '#marketplace/sellers/members.ts';
import { sendOnce } from '#offline/sendOnce.ts';

const memberPath = (id: string) => recordPath('/marketplace/members', id);
const categoryPath = (id: string) => recordPath('/marketplace/categories', id);
const methodsPath = (mp: string) => `${recordPath('/marketplace', mp)}/admin/payment-methods`;

export interface MarketplaceProductQuery {
  q?: string;
  sort?: string;
  status?: string;
  visibility?: string;
  page: number;
  limit: number;
}

/** What a marketplace consists of: its sellers, their products, its categories and its accounts. */
export const martMarketplaceApi = {
  /** The marketplace that the signed-in store owns. */
  getOwn: () => apiFetch<Marketplace>('/marketplace'),

  listMembers: (params: { status?: string; page?: number; limit?: number } = {}) =>
    apiFetch<PagedList<MarketplaceMember>>(`/marketplace/members${qs(params)}`),
  approveMember: (id: string, reviewNote?: string) =>
    apiSend('PUT', `${memberPath(id)}/approve`, { reviewNote }),
  rejectMember: (id: string, reviewNote?: string) =>
    apiSend('PUT', `${memberPath(id)}/reject`, { reviewNote }),

  listAdminProducts: (params: MarketplaceProductQuery) =>
    apiFetch<PagedList<MarketplaceAdminProduct>>(`/marketplace/admin/products${qs({ ...params })}`),
  setProductVisibility: (id: string, isMarketplace: boolean) =>
    apiSend('PUT', `${recordPath('/marketplace/admin/products', id)}/visibility`, { isMarketplace }),

  listCategories: () => apiFetch<MarketplaceCategory[]>('/marketplace/categories'),
  createCategory: (body: MarketplaceCategoryInput) => sendOnce('POST', '/marketplace/categories', body),
  updateCategory: (id: string, body: MarketplaceCategoryInput) => apiSend('PUT', categoryPath(id), body),
  removeCategory: (id: string) => apiSend('DELETE', categoryPath(id)),

  listPaymentMethods: (mp: string) => apiFetch<MarketplacePaymentMethod[]>(methodsPath(mp)),
  createPaymentMethod: (mp: string, body: PaymentMethodBody) => sendOnce('POST', methodsPath(mp), body),
  updatePaymentMethod: (mp: string, id: string, body: PaymentMethodBody | { isActive: boolean }) =>
    apiSend('PUT', recordPath(methodsPath(mp), id), body),
  removePaymentMethod: (mp: string, id: string) => apiSend('DELETE', recordPath(methodsPath(mp), id)),
};
