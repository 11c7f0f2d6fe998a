import { apiFetch, apiSend } from '#core/api.ts';
import { keptText } from '#ppob/keptText.ts';
import { type GroupLevel, UNGROUPED } from '#ppob/productGroups.ts';

/** One of the two price lists of the supplier. */
export type PriceList = 'prepaid' | 'pasca';

/** An entry of the supplier's price list, as it was last pulled. */
export interface PpobMirrorRow {
  id: string;
  cmd: string;
  buyerSkuCode: string;
  productName: string;
  category?: string | null;
  brand?: string | null;
  sellerName?: string | null;
  price: number | null;
  buyerProductStatus: boolean;
  sellerProductStatus: boolean;
  lastSeenAt: string;
}

export const MIRROR_KEY = ['ppob-digiflazz-mirror'];

export const supplierMirrorApi = {
  list: () => apiFetch<PpobMirrorRow[]>('/ppob/digiflazz-mirror'),
  sync: (cmd: PriceList) =>
    apiSend<{ cmd: PriceList; created: number; updated: number; unchanged: number }>(
      'POST',
      '/ppob/digiflazz-mirror/sync',
      { cmd },
    ),
};

const KINDS: Record<string, string> = { prepaid: 'Prepaid', pasca: 'Pascabayar' };
export const kindOf = ({ cmd }: PpobMirrorRow) => KINDS[cmd] ?? cmd;

export const isOffered = (row: PpobMirrorRow) => row.buyerProductStatus && row.sellerProductStatus;

export const MIRROR_LEVELS: GroupLevel<PpobMirrorRow>[] = [
  { key: 'kind', label: 'Jenis', nameOf: kindOf, names: Object.values(KINDS) },
  { key: 'category', label: 'Kategori', nameOf: ({ category }) => category || UNGROUPED },
  { key: 'seller', label: 'Seller', nameOf: ({ sellerName }) => sellerName || '(tanpa seller)' },
];

export const mirrorText = keptText(({ productName, buyerSkuCode, brand, sellerName }: PpobMirrorRow) =>
  [productName, buyerSkuCode, brand, sellerName].join(' '),
);
