import type { PagedList } from '#core/api.ts';
import { commonOrder } from '#ui/lists/commonSorts.ts';

export interface Discount {
  id: string;
  name: string;
  value: number;
  used: number;
  status: string;
  createdAt: string;
}

export type Answer = 'rows' | 'only the first' | 'none' | 'failure' | 'nothing yet';

const NAMES = [
  'Promo Lebaran',
  'Gajian Ceria',
  'Beli Kopi Dapat Donat untuk Pelanggan Setia Warung',
  'Jumat',
];
const DISCOUNTS: Discount[] = Array.from({ length: 64 }, (_, index) => ({
  id: String(index + 1),
  name: `${NAMES[index % NAMES.length]} ${index + 1}`,
  value: (index + 1) * 2500,
  used: (index * 37) % 1400,
  status: index % 3 === 0 ? 'inactive' : 'active',
  createdAt: new Date(2026, 0, index + 1).toISOString(),
}));

interface Params {
  search: string;
  sort: string;
  status: string;
  page: number;
  limit: number;
}

declare global {
  interface Window {
    /** What the list asked for, for whoever looks at the kit. */
    listRequests?: Params[];
  }
}

/** Answers like a backend, in one of the ways that a screen has to cope with. */
export const discountsApi = (answer: Answer) => ({
  async list(params: Params): Promise<PagedList<Discount>> {
    window.listRequests = [...(window.listRequests ?? []), params];
    await new Promise((resolve) => setTimeout(resolve, answer === 'nothing yet' ? 1e9 : 400));
    const { search, sort, status, page, limit } = params;
    if (answer === 'failure' || (answer === 'only the first' && (page > 1 || limit === 24)))
      throw new Error('Server sedang sibuk. Coba beberapa saat lagi.');

    const found = DISCOUNTS.filter(
      (discount) =>
        answer !== 'none' &&
        discount.name.toLowerCase().includes(search.toLowerCase()) &&
        (!status || discount.status === status),
    ).sort(commonOrder[sort]);
    return {
      data: found.slice((page - 1) * limit, page * limit),
      meta: { total: found.length, page, limit, totalPages: Math.ceil(found.length / limit) },
    };
  },
});
