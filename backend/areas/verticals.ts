import type { Api } from '../api.ts';
import { moveCash, nextNumber } from '../books.ts';
import { type Call, Refusal } from '../call.ts';
import type { Fields, Row } from '../database.ts';
import { answerList } from '../records.ts';
import { positiveAmount, sumOf } from './finance.ts';

/** Restaurant tables, pawn tickets, phone repair and bank-agent transactions. */
export function verticals(api: Api): void {
  api.records('/tables', {
    label: 'Meja',
    plain: true,
    sort: 'number-asc',
    filters: ['zone', 'status'],
    required: ['number'],
    unique: ['number'],
    defaults: {
      name: null,
      capacity: 4,
      zone: 'indoor',
      status: 'available',
      isActive: true,
      outletId: null,
    },
  });
  api.on('PUT /tables/:id/status', (call) => {
    const { status } = call.body;
    if (!['available', 'occupied', 'reserved', 'closed'].includes(status))
      throw new Refusal(400, 'Status tidak dikenal.');
    return call.table('tables').update(call.need('tables', call.params.id, 'Meja').id, { status });
  });

  pawnTickets(api);
  bankAgent(api);
  repairs(api);
}

function pawnTickets(api: Api): void {
  /** The loan and its storage fee for every month begun. */
  const redemption = (ticket: Row) => {
    const months = Math.max(1, Math.ceil((Date.now() - Date.parse(ticket.depositDate)) / (30 * 86_400_000)));
    return Math.round(ticket.loanAmount * (1 + ((ticket.interestRate ?? 0) / 100) * months));
  };
  const view = (ticket: Row) => ({
    ...ticket,
    projectedRedemption: ticket.status === 'active' ? redemption(ticket) : null,
  });
  api.records('/pawn-tickets', {
    kind: 'pawnTickets',
    label: 'Surat gadai',
    search: ['ticketNo', 'customerName', 'itemDescription'],
    required: ['customerName', 'itemDescription', 'dueDate'],
    view,
    check: (fields, call, old) => {
      if (old) return fields;
      const loanAmount = positiveAmount(fields.loanAmount);
      const ticketNo = nextNumber(call, 'SG');
      const description = `Gadai ${ticketNo}`;
      moveCash(call, {
        type: 'keluar',
        category: 'Gadai',
        amount: loanAmount,
        description,
        reference: ticketNo,
      });
      return { ...fields, loanAmount, ticketNo, status: 'active', depositDate: new Date().toISOString() };
    },
  });
  api.on('POST /pawn-tickets/:id/redeem', (call) => {
    const ticket = call.need('pawnTickets', call.params.id, 'Surat gadai');
    if (ticket.status !== 'active') throw new Refusal(409, 'Barang ini sudah ditebus.');
    const redeemedAmount = positiveAmount(call.body.overrideAmount ?? redemption(ticket));
    const description = `Tebus ${ticket.ticketNo}`;
    moveCash(call, {
      type: 'masuk',
      category: 'Gadai',
      amount: redeemedAmount,
      description,
      reference: ticket.ticketNo,
    });
    const done = { status: 'redeemed', redeemedAmount, redeemedAt: new Date().toISOString() };
    return view(call.table('pawnTickets').update(ticket.id, done));
  });
}

function bankAgent(api: Api): void {
  api.records('/brilink-transactions', {
    kind: 'bankAgent',
    label: 'Transaksi',
    required: ['type', 'productName'],
    check: (fields) => ({ ...fields, amount: positiveAmount(fields.amount), fee: Number(fields.fee ?? 0) }),
  });
  api.on('GET /brilink-transactions', (call) => {
    const rows = call
      .table('bankAgent')
      .all()
      .filter((row) => !call.query.type || row.type === call.query.type);
    return answerList(rows, call, {}, { totalFee: sumOf(rows, 'fee'), totalAmount: sumOf(rows, 'amount') });
  });
}

function repairs(api: Api): void {
  /** Employees with a share in the jobs they do. */
  const technicians = (call: Call) =>
    call
      .table('employee-commission-rules')
      .all()
      .filter((rule) => rule.kind === 'service_share' && rule.active)
      .flatMap((rule) => {
        const person = call.table('employees').get(rule.employeeId);
        return person ? [{ id: person.id, name: person.name, shareRate: rule.value }] : [];
      });
  api.on('GET /service-tickets/technicians', technicians);
  api.on('GET /service-tickets', (call) => {
    const { employeeId } = call.query;
    const rows = call
      .table('serviceTickets')
      .all()
      .filter((row) => !employeeId || row.employeeId === employeeId);
    const totals: Fields = {
      totalCharge: sumOf(rows, 'chargeAmount'),
      totalShare: sumOf(rows, 'shareAmount'),
    };
    return answerList(rows, call, { search: ['ticketNo', 'customerName', 'deviceInfo'] }, totals);
  });
  api.on('POST /service-tickets', (call) => {
    const { employeeId, customerName, deviceInfo, costAmount = 0 } = call.body;
    const technician = technicians(call).find((one) => one.id === employeeId);
    if (!technician) throw new Refusal(400, 'Pilih teknisi.');
    if (!customerName || !deviceInfo) throw new Refusal(400, ['customerName should not be empty']);
    const chargeAmount = positiveAmount(call.body.chargeAmount);
    const shareAmount = Math.round((Math.max(0, chargeAmount - costAmount) * technician.shareRate) / 100);
    const ticketNo = nextNumber(call, 'SV');
    const money = { category: 'Service HP', reference: ticketNo };
    moveCash(call, { ...money, type: 'masuk', amount: chargeAmount, description: `Service ${ticketNo}` });
    moveCash(call, {
      ...money,
      type: 'keluar',
      amount: shareAmount,
      description: `Bagi hasil ${technician.name}`,
    });
    const { clientRef: _key, ...fields } = call.body;
    const set = { ticketNo, chargeAmount, costAmount, shareRate: technician.shareRate, shareAmount };
    return call.table('serviceTickets').insert({ ...fields, ...set, paidAt: new Date().toISOString() });
  });
}
