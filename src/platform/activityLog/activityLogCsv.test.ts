import { expect, test } from 'vitest';
import { activityLogCsv } from '#platform/activityLog/activityLogCsv.ts';
import type { ActivityLogEntry } from '#platform/activityLog/activityLogEntry.ts';

test('quotes and line breaks stay in their field, and no name runs as a formula', () => {
  const entry: ActivityLogEntry = {
    id: '1',
    type: 'store',
    action: 'Mengubah "toko",\nlalu menyimpan',
    target: '=HYPERLINK("http://x.test")',
    actorName: 'Dewi',
    actorRole: 'super_admin',
    createdAt: '2027-01-01T00:00:00Z',
  };
  expect(activityLogCsv(['Tipe'], [entry])).toBe(
    '"Tipe"\n"store","Mengubah ""toko"",\nlalu menyimpan","\'=HYPERLINK(""http://x.test"")","","Dewi","super_admin","","2027-01-01T00:00:00Z"',
  );
  expect(activityLogCsv(['Tipe'], [])).toBe('"Tipe"');
});
