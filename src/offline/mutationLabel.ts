import type { OutboxEntry } from '#offline/mutationQueue.ts';

const MUTATION_KIND_LABELS: Record<string, string> = {
  'product.create': 'Produk baru',
  'product.update': 'Edit produk',
  'customer.create': 'Pelanggan baru',
  'customer.update': 'Edit pelanggan',
  'category.create': 'Kategori baru',
  'category.update': 'Edit kategori',
  'discount.create': 'Diskon baru',
  'discount.update': 'Edit diskon',
  'table.create': 'Meja baru',
  'table.update': 'Edit meja',
  'bundle.create': 'Bundle baru',
  'bundle.update': 'Edit bundle',
  'voucher.create': 'Voucher baru',
  'voucher.update': 'Edit voucher',
  'supplier.create': 'Supplier baru',
  'supplier.update': 'Edit supplier',
  'outlet.create': 'Outlet baru',
  'outlet.update': 'Edit outlet',
  'stock.opname-blind.submit': 'Hasil stock opname',
  'shift.open': 'Buka shift',
  'kas.transaction.create': 'Transaksi kas',
};

interface NamedPayload {
  name?: unknown;
  data?: { name?: unknown };
  items?: unknown[];
}

/** A queued write in one line, such as "Edit produk. Kopi susu". */
export function mutationLabel({ kind, payload }: Pick<OutboxEntry, 'kind' | 'payload'>): string {
  const base = MUTATION_KIND_LABELS[kind] ?? kind;
  const { name, data, items } = (payload ?? {}) as NamedPayload;
  if (kind === 'stock.opname-blind.submit') return `${base}. ${items?.length ?? 0} produk`;
  const shown = typeof name === 'string' ? name : data?.name;
  return typeof shown === 'string' && shown ? `${base}. ${shown}` : base;
}
