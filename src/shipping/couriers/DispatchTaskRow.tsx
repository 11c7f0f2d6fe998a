import { useState } from 'react';
import { orderNumber } from '#sales/orders.ts';
import type { DeliveryTask } from '#shipping/delivery.ts';
import { Badge } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';

interface DispatchTaskRowProps {
  task: DeliveryTask;
  couriers: { id: string; name: string }[];
  /** Of its button. */
  label: string;
  isBusy: boolean;
  onAssign: (id: string, courierUserId: string) => void;
  isTicked?: boolean;
  /** For an order that can go on a trip with others. */
  onTick?: () => void;
}

/** One order that needs a courier. */
export function DispatchTaskRow(props: DispatchTaskRowProps) {
  const { task, couriers, label, isBusy, onAssign, isTicked = false, onTick } = props;
  const [courier, setCourier] = useState('');
  const number = orderNumber(task);
  const { courierUser, deliveryNote } = task;

  return (
    <li className="flex flex-col gap-3 rounded-card border border-line bg-surface p-4 has-checked:border-accent has-checked:bg-accent-soft lg:flex-row lg:items-center">
      <div className="flex min-w-0 flex-1 gap-3">
        {onTick && (
          <label className="-m-3 flex size-11 shrink-0 cursor-pointer items-center justify-center">
            <input
              type="checkbox"
              aria-label={`Pilih ${number}`}
              checked={isTicked}
              onChange={onTick}
              className="size-5 accent-accent"
            />
          </label>
        )}
        <div className="min-w-0 flex-1">
          <p className="flex flex-wrap items-center gap-x-2 gap-y-1">
            <span className="font-mono text-small break-all text-ink-soft">{number}</span>
            <Badge label={task.channel === 'online' ? 'Toko Online' : 'POS'} variant="info" />
          </p>
          <p className="mt-1 text-body font-semibold break-words">{task.recipientName || '–'}</p>
          {task.shippingAddress && (
            <p className="text-small break-words text-ink-soft">{task.shippingAddress}</p>
          )}
          {(courierUser || deliveryNote) && (
            <p className="mt-1 text-small break-words text-danger">
              {courierUser && `${courierUser.name}: `}
              {deliveryNote || 'Gagal diantar tanpa catatan'}
            </p>
          )}
        </div>
      </div>
      <div className="flex gap-2 lg:w-110">
        <SearchableSelect
          options={couriers}
          value={courier}
          onChange={setCourier}
          placeholder="Pilih kurir…"
          className="flex-1"
        />
        <Button disabled={!courier || isBusy} onClick={() => onAssign(task.id, courier)}>
          {label}
        </Button>
      </div>
    </li>
  );
}
