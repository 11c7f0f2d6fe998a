import type { Call } from '../call.ts';
import { daysAgo } from './clock.ts';

/** How the balances came about that some customers keep with the shop, and what was decided on the way. */
export function tellBalances(call: Call): void {
  const account = {
    proofUrl: '/files/qris-contoh',
    bankName: 'Bank Mandiri',
    accountNo: '1230004567890',
    accountName: 'Siti Rahmawati',
  };
  const processedByName = account.accountName;
  for (const { id: customerId, name: customerName, phone: customerPhone, saldo } of call
    .table('customers')
    .where((customer) => customer.saldo > 0)) {
    const topup = { ...account, customerId, customerName, customerPhone, amount: 50_000, processedByName };
    call.table('walletTopups').insert({
      ...topup,
      status: 'ditolak',
      note: 'Dana belum masuk',
      createdAt: daysAgo(21),
      processedAt: daysAgo(20.9),
    });
    call.table('walletTopups').insert({
      ...topup,
      status: 'dikonfirmasi',
      note: null,
      createdAt: daysAgo(20),
      processedAt: daysAgo(19.9),
    });

    const entries = [
      { type: 'in', category: 'topup', amount: 50_000, note: 'Isi saldo', createdAt: daysAgo(19.9) },
      { type: 'out', category: 'belanja', amount: 30_000, note: '', createdAt: daysAgo(12) },
      {
        type: 'in',
        category: 'cashback',
        amount: saldo - 20_000,
        note: 'Promo akhir bulan',
        createdAt: daysAgo(5),
      },
    ];
    let balanceAfter = 0;
    for (const entry of entries) {
      balanceAfter += entry.type === 'in' ? entry.amount : -entry.amount;
      call.table('walletEntries').insert({ ...entry, customerId, balanceAfter });
    }
  }
}
