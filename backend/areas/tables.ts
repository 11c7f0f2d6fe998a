import type { Api } from '../api.ts';
import { Refusal } from '../call.ts';

/** Restaurant tables. */
export function tables(api: Api): void {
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
}
