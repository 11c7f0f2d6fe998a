import { localDate } from '../books.ts';
import type { Database, Fields, Row } from '../database.ts';

const DAY = 86_400_000;
const day = (from: number) => localDate(new Date(Date.now() + from * DAY));

/** The special trades: a meal-programme kitchen, a pawn shop, a bank agent and a phone repair shop in one store. */
export function addModules(db: Database, owner: Row): void {
  const into = (kind: string, ...rows: Fields[]) =>
    rows.map((row) => db.table(kind, owner.storeId).insert(row));
  const [till] = db.table('kas', owner.storeId).all();
  db.table('kas', owner.storeId).update(till!.id, { balance: 10_000_000, initBalance: 10_000_000 });

  const [rice, chicken, greens] = into(
    'sppgBahan',
    {
      name: 'Beras',
      unit: 'kg',
      stock: 120,
      minStock: 40,
      costPrice: 12_800,
      kcalPerUnit: 3600,
      proteinPerUnit: 68,
    },
    {
      name: 'Ayam',
      unit: 'kg',
      stock: 35,
      minStock: 40,
      costPrice: 36_000,
      kcalPerUnit: 2390,
      proteinPerUnit: 270,
    },
    {
      name: 'Bayam',
      unit: 'kg',
      stock: 20,
      minStock: 10,
      costPrice: 9000,
      kcalPerUnit: 230,
      proteinPerUnit: 29,
    },
  );
  const [school] = into(
    'sppgTitik',
    {
      name: 'SD Negeri 1',
      address: 'Jl. Pendidikan No. 1',
      pjName: 'Ibu Wati',
      pjPhone: '+6281377770001',
      recipients: 180,
      schedule: '08:00',
    },
    {
      name: 'Posyandu Mawar',
      address: 'Jl. Mawar No. 5',
      pjName: 'Ibu Yani',
      pjPhone: '+6281377770002',
      recipients: 45,
      schedule: '10:00',
    },
  );
  const line = (row: Row | undefined, qtyPerPortion: number) => ({
    bahanId: row!.id,
    qtyPerPortion,
    unit: 'kg',
  });
  const [menu] = into('sppgMenu', {
    name: 'Nasi ayam sayur bayam',
    description: '',
    portionUnit: 'porsi',
    targetGroup: 'SD',
    items: [line(rice, 0.1), line(chicken, 0.08), line(greens, 0.05)],
  });
  into(
    'sppgPlan',
    ...[0, 1, 2].map((from) => ({
      date: day(from),
      menuId: menu!.id,
      targetPortions: school!.recipients,
      notes: '',
    })),
  );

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
