import type { Api } from '../api.ts';
import { between, localDate } from '../books.ts';
import type { Call } from '../call.ts';
import type { Fields, Row } from '../database.ts';
import { productView } from './catalog.ts';
import { bookValue, SYSTEM_CATEGORIES, sumOf } from './finance.ts';

const DAY = 86_400_000;
const METHODS: Record<string, string> = { cash: 'tunai', tunai: 'tunai', qris: 'qris', credit: 'kredit' };
const METHOD_NAMES: Record<string, string> = {
  tunai: 'Tunai',
  qris: 'QRIS',
  transfer: 'Transfer',
  kredit: 'Kredit',
};

/** Reports, financial statements and the owner's dashboard, all worked out from the records as they stand. */
export function reports(api: Api): void {
  api.on('GET /reports/summary', (call) => {
    const { startDate = localDate(), endDate = localDate() } = call.query;
    const sales = salesOf(call, startDate, endDate);
    const span = Date.parse(endDate) - Date.parse(startDate) + DAY;
    const shifted = (date: string) => localDate(new Date(Date.parse(date) - span));
    const before = salesOf(call, shifted(startDate), shifted(endDate));
    const revenue = sumOf(sales, 'total');
    const share = (amount: number) => (revenue ? Math.round((amount / revenue) * 1000) / 10 : 0);
    const categories = group(linesOf(call, sales), (line) => line.category);
    const methods = group(sales, (sale) => methodOf(sale));
    return {
      totalSales: revenue,
      prevRevenue: sumOf(before, 'total'),
      totalTransactions: sales.length,
      prevOrders: before.length,
      averageOrderValue: sales.length ? Math.round(revenue / sales.length) : 0,
      totalCustomers: new Set(sales.map((sale) => sale.customerId).filter(Boolean)).size,
      categoryRevenues: ranked(categories, 'subtotal').map(([category, amount]) => ({
        category,
        revenue: amount,
        percentage: share(amount),
      })),
      paymentBreakdowns: ranked(methods, 'total').map(([method, amount]) => ({
        method: METHOD_NAMES[method],
        amount,
        percentage: share(amount),
      })),
    };
  });

  api.on('GET /reports/sales', (call) =>
    byTime(call, asked(call, salesOf), 'createdAt').map(([date, sales]) => {
      const part = (method: string) =>
        sumOf(
          sales.filter((sale) => methodOf(sale) === method),
          'total',
        );
      return {
        date,
        orders: sales.length,
        revenue: sumOf(sales, 'total'),
        tunai: part('tunai'),
        transfer: part('transfer'),
        qris: part('qris'),
        kredit: part('kredit'),
      };
    }),
  );

  api.on('GET /reports/purchases', (call) => {
    const { startDate, endDate } = call.query;
    const within = (kind: string, field: string) =>
      call
        .table(kind)
        .all()
        .filter((row) => between(row[field], startDate, endDate));
    const bought = within('purchase-orders', 'date').filter(
      (row) => !['draft', 'cancelled'].includes(row.status),
    );
    const returned = group(within('purchase-returns', 'createdAt'), (row) => localDate(row.createdAt));
    const days = group(bought, (row) => localDate(row.date));
    const dates = [...new Set([...days.keys(), ...returned.keys()])].sort();
    return dates.map((date) => {
      const orders = days.get(date) ?? [];
      const total = sumOf(orders, 'total');
      const paid = sumOf(
        orders.filter((row) => row.paid),
        'total',
      );
      const totalRetur = sumOf(returned.get(date) ?? [], 'total');
      return {
        date,
        poCount: orders.length,
        total,
        paid,
        pending: total - paid,
        totalRetur,
        net: total - totalRetur,
      };
    });
  });

  api.on('GET /reports/cash', (call) => {
    const { startDate, endDate } = call.query;
    const moves = call.table('kas-transactions').all();
    const later = moves.filter((move) => endDate && localDate(move.date) > endDate);
    const found = moves.filter((move) => between(move.date, startDate, endDate));
    let balance = sumOf(call.table('kas').all(), 'balance') - net(later) - net(found);
    return byTime(call, found, 'date').map(([date, rows]) => {
      balance += net(rows);
      return {
        date,
        income: sumOf(only(rows, 'masuk'), 'amount'),
        expense: sumOf(only(rows, 'keluar'), 'amount'),
        balance,
      };
    });
  });

  api.on('GET /reports/products', (call) => {
    const products = group(linesOf(call, asked(call, salesOf)), (line) => line.productId ?? line.name);
    return [...products]
      .map(([productId, lines]) => {
        const revenue = sumOf(lines, 'subtotal');
        const cost = lines.reduce((sum, line) => sum + (line.cost ?? 0) * line.qty, 0);
        const margin = revenue ? Math.round(((revenue - cost) / revenue) * 1000) / 10 : 0;
        const { name, category } = lines[0]!;
        return {
          productId,
          name,
          category,
          qtySold: sumOf(lines, 'qty'),
          cost,
          revenue,
          profit: revenue - cost,
          margin,
        };
      })
      .sort((a, b) => b.revenue - a.revenue)
      .slice(0, Number(call.query.limit ?? 50));
  });

  api.on('GET /reports/customers', (call) => {
    const customers = group(
      asked(call, salesOf).filter((sale) => sale.customerId),
      (sale) => sale.customerId,
    );
    return [...customers]
      .map(([customerId, sales]) => ({
        customerId,
        name: call.table('customers').get(customerId)?.name ?? 'Pelanggan dihapus',
        totalOrders: sales.length,
        totalSpend: sumOf(sales, 'total'),
        lastOrder: localDate(
          sales
            .map((sale) => sale.createdAt)
            .sort()
            .at(-1),
        ),
      }))
      .sort((a, b) => b.totalSpend - a.totalSpend);
  });

  api.on('GET /reports/discounts', (call) => {
    const sales = asked(call, salesOf);
    const kinds = [
      ['campaignDiscount', 'Diskon otomatis'],
      ['manualDiscount', 'Diskon manual'],
      ['voucherDiscount', 'Voucher'],
    ] as const;
    return kinds.flatMap(([field, name]) => {
      const used = sales.filter((sale) => sale[field] > 0);
      const totalDiscount = sumOf(used, field);
      const avgDiscount = Math.round(totalDiscount / used.length);
      return used.length
        ? [{ discountId: field, name, usageCount: used.length, totalDiscount, avgDiscount }]
        : [];
    });
  });

  api.on('GET /reports/staff-performance', (call) =>
    [...group(asked(call, salesOf), (sale) => sale.userId)].map(([staffId, sales]) => {
      const shifts = new Set(sales.map((sale) => sale.shiftId ?? localDate(sale.createdAt))).size;
      const revenue = sumOf(sales, 'total');
      const name = call.db.table('users').get(staffId)?.name ?? 'Staf dihapus';
      return {
        staffId,
        name,
        shifts,
        transactions: sales.length,
        revenue,
        avgPerShift: Math.round(revenue / shifts),
      };
    }),
  );

  dashboard(api);
  statements(api);
}

function dashboard(api: Api): void {
  /** The caller's calendar day, `tz` minutes east of UTC. */
  const dayOf = (call: Call, time: string | number) =>
    new Date(new Date(time).getTime() + Number(call.query.tz ?? 0) * 60_000).toISOString().slice(0, 10);

  api.on('GET /dashboard/summary', (call) => {
    const sales = salesOf(call).filter((sale) => dayOf(call, sale.createdAt) === dayOf(call, Date.now()));
    return {
      totalSalesToday: sumOf(sales, 'total'),
      totalTransactionsToday: sales.length,
      totalProducts: call
        .table('products')
        .all()
        .filter((product) => product.status === 'active').length,
    };
  });
  api.on('GET /dashboard/daily-trend', (call) => {
    const sales = group(salesOf(call), (sale) => dayOf(call, sale.createdAt));
    const spent = group(only(call.table('kas-transactions').all(), 'keluar'), (move) =>
      dayOf(call, move.date),
    );
    return Array.from({ length: 14 }, (_, at) => {
      const date = dayOf(call, Date.now() - (13 - at) * DAY);
      const label = `${Number(date.slice(8))}/${Number(date.slice(5, 7))}`;
      return {
        date: label,
        revenue: sumOf(sales.get(date) ?? [], 'total'),
        expenses: sumOf(spent.get(date) ?? [], 'amount'),
      };
    });
  });
  api.on('GET /store/onboarding-status', (call) => {
    const { onboardingHidden, qrisKasAccountId, receiptHeader } = call.table('settings').get('store')!;
    const productAdded = call.table('products').all().length > 0;
    const cashierSet = Boolean(qrisKasAccountId || receiptHeader);
    const firstTransaction = call.table('orders').all().length > 0;
    const show = !onboardingHidden && !(productAdded && cashierSet && firstTransaction);
    return { show, productAdded, cashierSet, firstTransaction };
  });
  api.on('POST /store/onboarding-status/dismiss', (call) => {
    call.table('settings').update('store', { onboardingHidden: true });
    return null;
  });
}

export function profitLoss(call: Call, startDate?: string, endDate?: string): Fields {
  const sales = salesOf(call, startDate, endDate, true);
  const gross = sales.reduce((sum, sale) => sum + sale.total - (sale.taxAmount ?? 0), 0);
  const returns = sumOf(sales, 'refundedAmount');
  const cogs = linesOf(call, sales).reduce(
    (sum, line) => sum + (line.cost ?? 0) * (line.qty - (line.returned ?? 0)),
    0,
  );
  const spent = only(call.table('kas-transactions').all(), 'keluar').filter(
    (move) => !SYSTEM_CATEGORIES.includes(move.category) && between(move.date, startDate, endDate),
  );
  const expenses = ranked(
    group(spent, (move) => move.category ?? 'Lainnya'),
    'amount',
  ).map(([category, amount]) => ({
    category,
    amount,
  }));
  const months = startDate && endDate ? Number(endDate.slice(5, 7)) - Number(startDate.slice(5, 7)) + 1 : 0;
  const depreciation = call
    .table('assets')
    .all()
    .map(bookValue)
    .reduce((sum, asset) => sum + (months ? asset.perMonth * months : asset.writtenOff), 0);
  const operatingExpenseTotal = sumOf(expenses, 'amount') + depreciation;
  const netRevenue = gross - returns;
  const netProfit = netRevenue - cogs - operatingExpenseTotal;
  return {
    revenue: { gross, returns, net: netRevenue },
    cogs,
    grossProfit: netRevenue - cogs,
    expenses,
    depreciation,
    operatingExpenseTotal,
    netProfit,
    netMargin: netRevenue ? Math.round((netProfit / netRevenue) * 1000) / 10 : 0,
  };
}

export function balanceSheet(call: Call): Fields {
  const open = (type: string) =>
    call
      .table('hutang-piutang')
      .all()
      .filter((debt) => debt.type === type)
      .reduce((sum, debt) => sum + debt.amount - debt.paidAmount, 0);
  const goods = call
    .table('products')
    .all()
    .reduce(
      (sum, product) => sum + Math.max(0, productView(product, call).stock ?? 0) * (product.costPrice ?? 0),
      0,
    );
  const materials = call
    .table('raw-materials')
    .all()
    .reduce((sum, one) => sum + one.stock * one.costPrice, 0);
  const kas = sumOf(call.table('kas').all(), 'balance');
  const asetTetap = sumOf(call.table('assets').all().map(bookValue), 'now');
  const aktiva = { kas, piutangUsaha: open('piutang'), persediaan: goods + materials, asetTetap };
  const loans = call.table('hutang-panjang').all();
  const kewajiban = {
    hutangUsaha: open('hutang'),
    hutangJkPanjang: sumOf(loans, 'amount') - sumOf(loans, 'paidAmount'),
  };
  const capital = call.table('capital').all();
  const paidIn = (type: string) =>
    sumOf(
      capital.filter((entry) => entry.type === type),
      'amount',
    );
  const labaDitahan = sumOf(call.table('book-closings').all(), 'netProfit');
  const ekuitas = {
    modalDisetor: paidIn('setoran') - paidIn('penarikan'),
    labaDitahan,
    labaBerjalan: profitLoss(call).netProfit - labaDitahan,
  };
  const withTotal = (part: Record<string, number>) => ({
    ...part,
    total: Object.values(part).reduce((sum, amount) => sum + amount, 0),
  });
  const [assets, debts, equity] = [withTotal(aktiva), withTotal(kewajiban), withTotal(ekuitas)];
  return {
    asOf: localDate(),
    aktiva: assets,
    kewajiban: debts,
    ekuitas: equity,
    selisih: assets.total - debts.total - equity.total,
  };
}

function statements(api: Api): void {
  const month = (call: Call): [string, string] => {
    const { year = new Date().getFullYear(), month: number = new Date().getMonth() + 1 } = call.query;
    const first = new Date(Number(year), Number(number) - 1, 1);
    return [localDate(first), localDate(new Date(Number(year), Number(number), 0))];
  };
  api.on('GET /reports/financial/profit-loss', (call) => profitLoss(call, ...month(call)));
  api.on('GET /reports/financial/balance-sheet', balanceSheet);
  api.on('GET /reports/financial/cash-flow', (call) => {
    const [from, to] = month(call);
    const moves = call.table('kas-transactions').all();
    const found = moves.filter((move) => between(move.date, from, to) && move.category !== 'transfer');
    const capital = ['Setoran Modal'];
    const section = (rows: Row[]) => {
      const lines = [...group(rows, (move) => move.category ?? 'Lainnya')].map(([category, own]) => {
        return { category, amount: net(own) };
      });
      return { lines, total: sumOf(lines, 'amount') };
    };
    const saldoAkhir =
      sumOf(call.table('kas').all(), 'balance') - net(moves.filter((move) => localDate(move.date) > to));
    const netChange = net(found);
    return {
      saldoAwal: saldoAkhir - netChange,
      operating: section(found.filter((move) => !capital.includes(move.category))),
      investing: section([]),
      financing: section(found.filter((move) => capital.includes(move.category))),
      netChange,
      saldoAkhir,
      reconDiff: 0,
      note: 'Disusun dari mutasi akun kas.',
    };
  });
  api.on('GET /reports/financial/tax', (call) => {
    const taxed = salesOf(call, ...month(call)).filter((sale) => sale.taxAmount > 0);
    const transactions = taxed.map((sale) => ({
      date: localDate(sale.createdAt),
      code: sale.orderNo ?? sale.code,
      dpp: sale.subtotal - sale.discountAmount - (sale.taxIncluded ? sale.taxAmount : 0),
      tax: sale.taxAmount,
    }));
    const ppnKeluaran = sumOf(transactions, 'tax');
    return {
      ppnKeluaran,
      dppKeluaran: sumOf(transactions, 'dpp'),
      ppnMasukan: 0,
      dppMasukan: 0,
      ppnTerutang: ppnKeluaran,
      transactions,
      note: 'Pembelian di server lokal tidak mencatat PPN.',
    };
  });
}

/** Sales that count as revenue; refunded ones only where the refund is shown beside them. */
function salesOf(call: Call, startDate?: string, endDate?: string, refunded = false): Row[] {
  const counted = ['completed', 'selesai', ...(refunded ? ['refunded'] : [])];
  return call
    .table('orders')
    .all()
    .filter((order) => counted.includes(order.status) && between(order.createdAt, startDate, endDate));
}

function asked(call: Call, read: typeof salesOf): Row[] {
  return read(call, call.query.startDate, call.query.endDate);
}

function linesOf(call: Call, sales: Row[]): Fields[] {
  return sales.flatMap((sale) =>
    sale.items.map((item: Fields) => {
      const product = call.table('products').get(item.productId);
      const category = product && call.table('categories').get(product.categoryId);
      return {
        ...item,
        returned: sale.status === 'refunded' ? item.qty : 0,
        category: category?.name ?? 'Lainnya',
      };
    }),
  );
}

function methodOf(sale: Row): string {
  return METHODS[sale.payment] ?? 'transfer';
}

/** Rows by day, or by hour when the query asks for it, in order. */
function byTime(call: Call, rows: Row[], field: string): [string, Row[]][] {
  const hourly = call.query.granularity === 'hour';
  const key = (row: Row) =>
    hourly ? `${String(new Date(row[field]).getHours()).padStart(2, '0')}:00` : localDate(row[field]);
  return [...group(rows, key)].sort(([a], [b]) => (a < b ? -1 : 1));
}

function group<Item extends Fields>(rows: Item[], key: (row: Item) => string): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const row of rows) {
    const own = groups.get(key(row));
    if (own) own.push(row);
    else groups.set(key(row), [row]);
  }
  return groups;
}

function ranked(groups: Map<string, Fields[]>, field: string): [string, number][] {
  return [...groups]
    .map(([key, rows]): [string, number] => [key, sumOf(rows, field)])
    .sort(([, a], [, b]) => b - a);
}

function only(moves: Row[], type: string): Row[] {
  return moves.filter((move) => move.type === type);
}

function net(moves: Row[]): number {
  return sumOf(only(moves, 'masuk'), 'amount') - sumOf(only(moves, 'keluar'), 'amount');
}
