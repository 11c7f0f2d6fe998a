import { localDate } from '../books.ts';
import type { Database, Fields, Row } from '../database.ts';

const DAY = 86_400_000;
const day = (from: number) => localDate(new Date(Date.now() + from * DAY));

/** The special trades: a pawn shop, a bank agent and a phone repair shop in one store. */
export function addModules(db: Database, owner: Row): void {
  const into = (kind: string, ...rows: Fields[]) =>
    rows.map((row) => db.table(kind, owner.storeId).insert(row));
  const [till] = db.table('kas', owner.storeId).all();
  db.table('kas', owner.storeId).update(till!.id, { balance: 10_000_000, initBalance: 10_000_000 });

  into('pawnTickets', {
    ticketNo: 'SG-0001',
    customerName: 'Yusuf Maulana',
    customerPhone: '+6281366660001',
    itemDescription: 'Ponsel 128 GB, lengkap dengan kotak',
    itemEstimatedValue: 2_400_000,
    loanAmount: 1_500_000,
    interestRate: 1.5,
    depositDate: new Date(Date.now() - 12 * DAY).toISOString(),
    dueDate: day(18),
    status: 'active',
  });
  into('bankAgent', {
    type: 'tarik_tunai',
    productName: 'Tarik tunai',
    customerName: 'Ibu Ratna',
    amount: 500_000,
    fee: 5000,
  });
  const [technician] = into('employees', {
    name: 'Fajar Nugraha',
    position: 'teknisi',
    payType: 'revenue_share',
    status: 'active',
    joinedAt: '2025-06-01',
  });
  const rule = { kind: 'service_share', calcType: 'percent', value: 40, active: true };
  into('employee-commission-rules', { employeeId: technician!.id, ...rule });
}
