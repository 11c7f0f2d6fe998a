import type { Api } from '../api.ts';
import { moveStock } from '../books.ts';
import { type Call, Refusal } from '../call.ts';
import type { Fields, Row } from '../database.ts';
import { productDefaults, productView } from './catalog.ts';

/** Products as spreadsheet rows, and the linked sheet, which here is only a name. */
export function spreadsheet(api: Api): void {
  api.on('GET /products/export', (call) => {
    const wanted = call.query.categoryIds?.split(',');
    return call
      .table('products')
      .all()
      .filter((product) => !wanted || wanted.includes(product.categoryId ?? '__none__'))
      .map((product) => {
        const shown = productView(product, call);
        const pictures = product.images
          .slice(0, 5)
          .map((url: string, at: number) => [`gambar${at + 1}`, url]);
        return {
          id: product.id,
          nama: product.name,
          kategori: shown.category?.name,
          sku: product.sku,
          barcode: product.barcode,
          berat: product.weight,
          stok: shown.stock,
          stokMin: product.minStock,
          tipeStok: 'opname',
          harga: product.price,
          hargaModal: product.costPrice,
          poin: product.loyaltyPoints,
          video: product.youtubeUrl,
          deskripsi: product.description,
          ...Object.fromEntries(pictures),
        };
      });
  });

  api.on('POST /products/import', (call) => {
    const summary = { created: 0, updated: 0, categoriesCreated: 0, videosQueued: 0, imagesFailed: 0 };
    const errors: { nama: string }[] = [];
    for (const row of call.list('rows')) {
      if (!row.nama || row.harga < 0) errors.push({ nama: row.nama ?? '' });
      else importRow(call, row, summary);
    }
    return { ...summary, errors };
  });

  const link = (call: Call) => call.table('settings').get('store')!.sheetUrl ?? null;
  const linked = (call: Call) => {
    if (!link(call)) throw new Refusal(400, 'Hubungkan spreadsheet dulu.');
  };
  const info = (sheetUrl: string | null) => ({
    sheetId: sheetUrl?.split('/d/')[1]?.split('/')[0] ?? null,
    sheetUrl,
  });
  api.on('GET /products/google-sheet/info', (call) => ({
    connected: link(call) !== null,
    serviceAccountEmail: 'spreadsheet@kalvoro.test',
    ...info(link(call)),
  }));
  api.on('POST /products/google-sheet/link', (call) => {
    if (!info(call.body.url).sheetId) throw new Refusal(400, 'Tautan spreadsheet tidak dikenali.');
    call.table('settings').update('store', { sheetUrl: call.body.url });
    return { ...info(call.body.url), title: 'Spreadsheet toko' };
  });
  api.on('POST /products/google-sheet/unlink', (call) => {
    call.table('settings').update('store', { sheetUrl: null });
    return null;
  });
  for (const [path, kind] of [
    ['push', 'products'],
    ['push-customers', 'customers'],
  ] as const) {
    api.on(`POST /products/google-sheet/${path}`, (call) => {
      linked(call);
      return { pushed: call.table(kind).all().length };
    });
  }
  for (const path of ['pull', 'pull-customers']) {
    api.on(`POST /products/google-sheet/${path}`, (call) => {
      linked(call);
      return { created: 0, updated: 0, categoriesCreated: 0, videosQueued: 0, imagesFailed: 0, errors: [] };
    });
  }
}

function importRow(
  call: Call,
  row: Fields,
  summary: { created: number; updated: number; categoriesCreated: number },
) {
  const products = call.table('products');
  const old =
    products.get(row.id) ?? (row.sku ? products.find((product) => product.sku === row.sku) : undefined);
  const changes: Fields = {
    name: row.nama,
    sku: row.sku,
    barcode: row.barcode,
    weight: row.berat,
    minStock: row.stokMin,
    price: row.harga,
    costPrice: row.hargaModal,
    loyaltyPoints: row.poin,
    youtubeUrl: row.video,
    description: row.deskripsi,
  };
  for (const [field, value] of Object.entries(changes)) if (value === undefined) delete changes[field];
  if (row.kategori) changes.categoryId = categoryNamed(call, row.kategori, summary).id;
  let product = old;
  if (old) {
    summary.updated += 1;
    products.update(old.id, changes);
  } else {
    summary.created += 1;
    product = products.insert({ ...productDefaults, ...changes, stocks: { [call.outletId]: 0 } });
  }
  if (row.stok === undefined || !product?.stocks) return;
  const now = product.stocks[call.outletId] ?? 0;
  const qty = row.tipeStok === 'tambah' ? row.stok : row.tipeStok === 'kurang' ? -row.stok : row.stok - now;
  moveStock(call, { productId: product.id, qty, type: 'adjustment', reason: 'Impor spreadsheet' });
}

function categoryNamed(call: Call, name: string, summary: { categoriesCreated: number }): Row {
  const categories = call.table('categories');
  const found = categories.find((category) => category.name.toLowerCase() === name.trim().toLowerCase());
  if (found) return found;
  summary.categoriesCreated += 1;
  return categories.insert({ name: name.trim(), parentId: null });
}
