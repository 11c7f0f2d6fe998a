import type { Api } from '../api.ts';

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
    const status = call.oneOf('status', ['available', 'occupied', 'reserved', 'closed']);
    return call.table('tables').update(call.need('tables', call.params.id, 'Meja').id, { status });
  });
}
