import { apiFetch, apiRemove, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import type { Marketplace } from '#marketplace/adminMartApi.ts';
import type {
  MarketplaceCategory,
  MarketplaceCategoryInput,
} from '#marketplace/categories/marketplaceCategories.ts';
import type { MarketplacePaymentMethod, PaymentMethodBody } from '#marketplace/methods/paymentMethods.ts';
import type { MarketplaceAdminProduct } from '#marketplace/products/marketplaceProducts.ts';
import type { MarketplaceMember } from '#marketplace/sellers/sellers.ts';
import { recordApi } from '#offline/recordApi.ts';
import { sendOnce } from '#offline/sendOnce.ts';

const memberPath = (id: string) => recordPath('/marketplace/members', id);
const methodsPath = (mp: string) => `${recordPath('/marketplace', mp)}/admin/payment-methods`;

const categories = recordApi<MarketplaceCategory, MarketplaceCategoryInput, never, MarketplaceCategory[]>(
  '/marketplace/categories',
);

interface MarketplaceProductQuery {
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
    sendOnce('PUT', `${memberPath(id)}/approve`, { reviewNote }),
  rejectMember: (id: string, reviewNote?: string) =>
    sendOnce('PUT', `${memberPath(id)}/reject`, { reviewNote }),

  listAdminProducts: (params: MarketplaceProductQuery) =>
    apiFetch<PagedList<MarketplaceAdminProduct>>(`/marketplace/admin/products${qs({ ...params })}`),
  setProductVisibility: (id: string, isMarketplace: boolean) =>
    apiSend('PUT', `${recordPath('/marketplace/admin/products', id)}/visibility`, { isMarketplace }),

  listCategories: () => categories.list(),
  createCategory: categories.create,
  updateCategory: categories.update,
  removeCategory: categories.remove,

  listPaymentMethods: (mp: string) => apiFetch<MarketplacePaymentMethod[]>(methodsPath(mp)),
  createPaymentMethod: (mp: string, body: PaymentMethodBody) =>
    recordApi<MarketplacePaymentMethod, PaymentMethodBody>(methodsPath(mp)).create(body),
  updatePaymentMethod: (mp: string, id: string, body: PaymentMethodBody | { isActive: boolean }) =>
    apiSend('PUT', recordPath(methodsPath(mp), id), body),
  removePaymentMethod: (mp: string, id: string) => apiRemove(recordPath(methodsPath(mp), id)),
};
