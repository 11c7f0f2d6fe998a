import { log } from '../activityLog.ts';
import type { Api } from '../api.ts';
import { type Call, Refusal } from '../call.ts';
import type { Database, Fields, Row } from '../database.ts';

/** What the operators tell the stores: at once, at a time, or kept as a draft. */
export function announcements(api: Api): void {
  const table = (call: Call) => call.platform('announcements');
  api.on('GET /platform/announcements', (call) => {
    call.needOperator();
    sendDueAnnouncements(call.db);
    const { status } = call.query;
    return table(call)
      .where((row) => !status || row.status === status)
      .toReversed();
  });
  api.on('GET /platform/announcements/recipient-count', (call) => {
    call.needOperator();
    return { count: reached(call.db, call.query).length };
  });
  api.on('POST /platform/announcements', (call) => {
    const { title, body, targetType = 'all', targetStoreIds = [], action, scheduledAt } = call.body;
    call.required('title', 'body');
    if (targetType !== 'all' && !targetStoreIds.length) throw new Refusal(400, 'Pilih toko penerimanya.');
    if (action === 'schedule' && !(Date.parse(scheduledAt) > Date.now()))
      throw new Refusal(400, 'Pilih waktu yang akan datang.');
    const status = action === 'schedule' ? 'scheduled' : 'draft';
    const row = table(call).insert({ title, body, targetType, targetStoreIds, scheduledAt, status });
    if (action !== 'send') log(call, 'admin', 'Menyimpan pengumuman', title, status);
    return action === 'send' ? sendNow(call, row) : row;
  });
  api.on('POST /platform/announcements/:id/send', (call) => {
    const row = table(call).need(call.params.id, 'Pengumuman');
    if (row.status === 'sent') throw new Refusal(409, 'Pengumuman ini sudah terkirim.');
    return sendNow(call, row);
  });
  api.on('DELETE /platform/announcements/:id', (call) => {
    const { id, title } = table(call).need(call.params.id, 'Pengumuman');
    log(call, 'admin', 'Menghapus pengumuman', title);
    table(call).remove(id);
    return null;
  });
}

function reached(db: Database, { targetType, targetStoreIds = [] }: Fields): Row[] {
  return db
    .table('stores')
    .where((store) => (targetType === 'all' ? store.isActive : targetStoreIds.includes(store.id)));
}

function sendNow(call: Call, row: Row): Row {
  const sent = send(call.db, row);
  log(call, 'admin', 'Mengirim pengumuman', row.title, `${sent.recipientCount} toko`);
  return sent;
}

function send(db: Database, row: Row): Row {
  const stores = reached(db, row);
  const notice = { type: 'info', title: row.title, body: row.body, isRead: false };
  for (const store of stores) db.table('notifications', store.id).insert(notice);
  const sent = { status: 'sent', sentAt: new Date().toISOString(), recipientCount: stores.length };
  return db.table('announcements').update(row.id, sent);
}

/** Sends what was scheduled for a time that has come; asked for whenever somebody looks. */
export function sendDueAnnouncements(db: Database): void {
  const isDue = (row: Row) => row.status === 'scheduled' && Date.parse(row.scheduledAt) <= Date.now();
  for (const row of db.table('announcements').where(isDue)) send(db, row);
}
