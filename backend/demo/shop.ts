import { recordSale } from '../areas/sales.ts';
import { hashPassword, sessionOf } from '../auth.ts';
import { localDate, moveStock, nextNumber, stockOf } from '../books.ts';
import { Call, NO_STORE } from '../call.ts';
import type { Database, Fields, Row } from '../database.ts';
import { addPurchases, addSalesDealings } from './dealings.ts';
import { addModules } from './modules.ts';
import { drawPaymentCode, drawShopMark } from './pictures.ts';
import { DIGITAL } from './products.ts';
import { addMenu, addProducts, picture } from './shelves.ts';
import { furnish, openStore } from './store.ts';
import { addTrade } from './trade.ts';

const PASSWORD = 'kalvoro123';
const HOUR = 3_600_000;
const DAY = 24 * HOUR;

export const DEMO_SIGN_INS = [
  { who: 'Pemilik toko', email: 'pemilik@kalvoro.test', password: PASSWORD },
  { who: 'Kasir', email: 'kasir@kalvoro.test', password: PASSWORD },
  { who: 'Kurir', email: 'kurir@kalvoro.test', password: PASSWORD },
  { who: 'Pemilik toko kedua', email: 'kedua@kalvoro.test', password: PASSWORD },
  { who: 'Toko semua modul', email: 'modul@kalvoro.test', password: PASSWORD },
  { who: 'Operator platform', email: 'operator@kalvoro.test', password: PASSWORD },
  { who: 'Operator KalPay', email: 'kalpay@kalvoro.test', password: PASSWORD },
];

/** Fills a new database with a shop that one can try everything in. */
export function openDemoShop(db: Database): void {
  const shop = openStore(db, {
    id: 'toko-berkah',
    name: 'Toko Berkah',
    clientId: 'official',
    address: 'Jl. Melati No. 12, Depok',
    phone: '+628120000001',
    city: 'Depok',
    credit: 750_000,
  });
  const second = openStore(db, {
    id: 'kopi-senja',
    name: 'Kopi Senja',
    clientId: 'official',
    city: 'Bandung',
  });
  addPlatform(db, shop);

  const passwordHash = hashPassword(PASSWORD);
  const add = (email: string, name: string, role: string, storeId?: string, phone?: string) =>
    db
      .table('users')
      .insert({ email: `${email}@kalvoro.test`, name, role, storeId, phone, passwordHash, status: 'active' });
  const owner = add('pemilik', 'Siti Rahmawati', 'OWNER', shop.id, '+6281200000010');
  const cashier = add('kasir', 'Andi Pratama', 'kasir', shop.id, '+6281200000011');
  add('kurir', 'Budi Santoso', 'courier', shop.id, '+6281200000012');
  add('kedua', 'Maya Lestari', 'OWNER', second.id, '+6281200000013');
  const modules = openStore(db, {
    name: 'Sentra Usaha',
    clientId: 'official',
    city: 'Bogor',
    sppgEnabled: true,
    pawnshopEnabled: true,
    brilinkEnabled: true,
    serviceRepairEnabled: true,
  });
  addModules(db, add('modul', 'Hasan Basri', 'OWNER', modules.id, '+6281200000014'));
  add('operator', 'Dewi Anggraini', 'super_admin');
  add('kalpay', 'Rudi Hartono', 'kalpay_ops');

  addCustomers(db, shop.id);
  db.table('outlets', shop.id).insert({
    name: 'Cabang Pasar Minggu',
    address: 'Jl. Raya Pasar Minggu No. 8',
    status: 'active',
  });
  addProducts(db, shop.id);
  addPromotions(db, shop.id);
  const kas = db.table('kas', shop.id);
  const [till] = kas.all();
  kas.update(till!.id, { balance: 1_500_000, initBalance: 1_500_000 });
  const account = { balance: 0, status: 'active', isDefault: false, accountHolder: 'Siti Rahmawati' };
  kas.insert({
    ...account,
    name: 'Rekening Toko',
    type: 'bank',
    bankName: 'Bank Mandiri',
    accountNo: '1230004567890',
  });
  const wallet = kas.insert({
    ...account,
    name: 'GoPay Toko',
    type: 'ewallet',
    bankName: 'GoPay',
    accountNo: '081200000010',
  });
  db.table('settings', shop.id).update('store', {
    receiptHeader: 'Jl. Melati No. 12, Depok\nTelp 0812-0000-0010',
    qrisKasAccountId: wallet.id,
    qrisImageUrl: picture(db, drawPaymentCode(), 'qris-contoh'),
  });
  for (const [at, zone] of [
    'indoor',
    'indoor',
    'indoor',
    'indoor',
    'teras',
    'teras',
    'outdoor',
    'vip',
  ].entries()) {
    db.table('tables', shop.id).insert({
      number: at + 1,
      name: null,
      capacity: at === 7 ? 8 : 4,
      zone,
      status: 'available',
      isActive: true,
    });
  }

  addHistory(db, owner, cashier);
  addTrade(db, owner, second);
  addMenu(db, second, 'Kopi', [
    ['Kopi Susu Aren', 18_000, 'mug', '#8B5A2B'],
    ['Americano', 15_000, 'mug', '#4A2C1A'],
    ['Matcha Latte', 22_000, 'cup', '#7CB342'],
  ]);
  addMenu(db, openStore(db, { name: 'Perlengkapan Kasir', clientId: 'official', city: 'Jakarta' }), 'Alat', [
    ['Printer Struk 58 mm', 285_000, 'box', '#34407D'],
    ['Pemindai Barcode', 195_000, 'phone', '#4A5068'],
    ['Kertas Struk (10 rol)', 38_000, 'tissue', '#8C9BB0'],
    ['Laci Kas', 425_000, 'box', '#171A2B'],
  ]);
}

function addPlatform(db: Database, shop: Row): void {
  furnish(db, NO_STORE);
  const brands = db.table('brands');
  brands.insert({
    id: 'official',
    name: 'Kalvoro',
    appName: 'Kalvoro POS',
    tagline: 'Platform SaaS POS untuk toko Anda',
    brandTheme: 'indigo',
    hosts: ['localhost', '127.0.0.1'],
  });
  brands.insert({
    id: 'warungku',
    name: 'Warungku',
    appName: 'Warungku Kasir',
    logoUrl: picture(db, drawShopMark('#058A0E'), 'warungku'),
    tagline: 'Kasir ringan untuk warung tetangga',
    brandTheme: 'green',
    supportPhone: '+6281200000200',
    hosts: ['partner.localhost'],
    status: 'active',
  });
  db.table('customApps').insert({
    id: 'id.kalvoro.custom.berkah',
    storeId: shop.id,
    brandName: 'Toko Berkah',
    logoUrl: null,
    otaChannel: null,
    hosts: ['berkah.localhost'],
  });
  for (const [category, operator, name, nominal, cost, margin] of DIGITAL) {
    db.table('ppobProducts').insert({ category, operator, name, nominal, cost, margin, status: 'active' });
  }
  const holder = { accountHolder: 'PT Kalvoro Digital', isActive: true };
  db.table('bankAccounts').insert({ bankName: 'BCA', accountNo: '8800112233', ...holder });
  db.table('bankAccounts').insert({ bankName: 'Mandiri', accountNo: '1240009988776', ...holder });
}

function addCustomers(db: Database, storeId: string): void {
  const levels = db.table('customer-levels', storeId);
  const level = { marginDiscountPct: null, flatMarkup: 0 };
  levels.insert({
    id: 'member',
    name: 'Member',
    color: '#2563EB',
    autoUpgrade: false,
    minSpend: 0,
    benefits: ['Harga member'],
    ...level,
  });
  levels.insert({
    id: 'gold',
    name: 'Gold',
    color: '#D97706',
    autoUpgrade: true,
    minSpend: 2_000_000,
    benefits: ['Potongan sebagian margin'],
    marginDiscountPct: 25,
    flatMarkup: 0,
  });
  const people = [
    ['Ibu Sari', '+6281311110001', 'member', 'Jl. Kenanga No. 3'],
    ['Pak Joko', '+6281311110002', 'gold', 'Jl. Anggrek No. 21'],
    ['Rina Wulandari', '+6281311110003', 'member', 'Perum Griya Asri B7'],
    ['Agus Setiawan', '+6281311110004', null, null],
    ['Warung Bu Tini', '+6281311110005', 'gold', 'Jl. Cempaka No. 9'],
    ['Dimas Saputra', '+6281311110006', null, null],
    ['Nur Aini', '+6281311110007', null, 'Jl. Melati No. 30'],
    ['Hendra Wijaya', '+6281311110008', 'member', null],
  ];
  for (const [at, [name, phone, levelId, address]] of people.entries()) {
    db.table('customers', storeId).insert({
      name,
      phone,
      levelId,
      address,
      email: null,
      notes: null,
      status: 'active',
      memberNo: `M${String(10_001 + at)}`,
      outstandingBalance: 0,
      totalOrders: 0,
      totalSpend: 0,
      saldo: at % 3 === 0 ? 25_000 : 0,
      poin: at * 12,
    });
  }
}

function addPromotions(db: Database, storeId: string): void {
  const products = db.table('products', storeId).all();
  const id = (name: string) => products.find((product) => product.name === name)!.id;
  db.table('discounts', storeId).insert({
    name: 'Belanja Hemat 5%',
    type: 'percent',
    value: 5,
    maxDiscount: 10_000,
    scope: 'all',
    scopeIds: [],
    minPurchase: 100_000,
    startDate: localDate(new Date(Date.now() - 3 * DAY)),
    endDate: localDate(new Date(Date.now() + 60 * DAY)),
    status: 'active',
  });
  const voucher = { sub: null, categoryIds: [], expiry: null, isActive: true };
  const [hemat] = [
    {
      ...voucher,
      code: 'HEMAT5',
      kind: 'diskon',
      title: 'Potongan Rp5.000',
      potongan: 5000,
      minBelanja: 50_000,
    },
    {
      ...voucher,
      code: 'ONGKIR10',
      kind: 'ongkir',
      title: 'Gratis ongkir',
      potongan: 10_000,
      minBelanja: 75_000,
    },
  ].map((one) => db.table('vouchers', storeId).insert(one));
  db.table('point-rewards', storeId).insert({
    title: 'Potongan Rp5.000',
    sub: null,
    kind: 'diskon',
    cost: 50,
    voucherId: hemat!.id,
    isActive: true,
  });
  db.table('bundles', storeId).insert({
    name: 'Paket Sarapan Kos',
    description: 'Lima mi goreng, dua telur dan satu kopi susu',
    price: 22_000,
    status: 'active',
    sku: 'PKT-01',
    items: [
      { productId: id('Mi Goreng Spesial'), qty: 5 },
      { productId: id('Telur Ayam (butir)'), qty: 2 },
      { productId: id('Kopi Susu Saset'), qty: 1 },
    ],
  });
}

/** Two weeks of sales, made by the same code as real ones, and a shift that is open now. */
function addHistory(db: Database, owner: Row, cashier: Row): void {
  const session = sessionOf(db, cashier);
  const products = db
    .table('products', owner.storeId)
    .all()
    .filter((product) => !product.hasVariants);
  const customers = db.table('customers', owner.storeId).all();
  const [, bank] = db.table('kas', owner.storeId).all();
  const call = (body: Fields) =>
    new Call({ db, params: {}, query: {}, files: [], origin: '', session, body });

  const basket = (sale: number) =>
    [0, 1, 2].slice(0, 1 + (sale % 3)).map((line) => {
      const { id, name, price } = products[(sale * 7 + line * 11) % products.length]!;
      return { productId: id, name, price, qty: 1 + ((sale + line) % 2) };
    });

  for (let sale = 0; sale < 84; sale++) {
    const items = basket(sale);
    const total = items.reduce((sum, item) => sum + item.price * item.qty, 0);
    const daysAgo = 14 - Math.floor(sale / 6);
    const time = new Date(Date.now() - daysAgo * DAY);
    time.setHours(8 + (sale % 6) * 2, (sale * 13) % 60, 0, 0);
    const onCredit = sale % 28 === 5;
    const transfer = !onCredit && sale % 4 === 3;
    const order = call({
      items,
      payment: onCredit ? 'credit' : transfer ? 'transfer' : 'cash',
      kasId: transfer ? bank!.id : undefined,
      amountPaid: onCredit ? 0 : transfer ? total : Math.ceil(total / 10_000) * 10_000,
      customerId: onCredit || sale % 3 === 0 ? customers[sale % customers.length]!.id : undefined,
      creditDueDate: onCredit ? localDate(new Date(time.getTime() + 30 * DAY)) : undefined,
      orderNo: `INV-${localDate(time).slice(2).replaceAll('-', '')}-${String(1 + (sale % 6)).padStart(4, '0')}`,
      orderType: sale % 5 === 0 ? 'dine_in' : 'take_away',
      createdAt: time.toISOString(),
    });
    recordSale(order);
  }
  addSalesDealings(call);
  db.table('shifts', owner.storeId).insert({
    outletId: session.outletId,
    userId: cashier.id,
    status: 'open',
    openTime: new Date(Date.now() - 3 * HOUR).toISOString(),
    closeTime: null,
    openingCash: 500_000,
    closingCash: null,
    actualCash: null,
    totalSales: 0,
    txCount: 0,
    notes: null,
  });
  for (const sale of [84, 85, 86, 87, 88]) {
    const time = new Date(Date.now() - (89 - sale) * 0.5 * HOUR).toISOString();
    const orderNo = nextNumber(call({}), 'INV', time);
    recordSale(call({ items: basket(sale), payment: 'cash', amountPaid: 500_000, orderNo, createdAt: time }));
  }
  addPurchases(call, products);
  // What was sold has been bought again, so the shelves are as full as the list above says.
  for (const { id, stocks } of products) {
    const sold = stocks
      ? stocks[session.outletId!] - stockOf(db.table('products', owner.storeId).get(id)!, session.outletId!)!
      : 0;
    moveStock(call({}), { productId: id, qty: sold, type: 'in', reason: 'Belanja stok' });
  }
}
