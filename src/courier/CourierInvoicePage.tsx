import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { Link } from 'react-router';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { useQueryParams } from '#core/queryParams.ts';
import { useAuth } from '#core/session.ts';
import { CourierStatusBadge } from '#courier/CourierStatusBadge.tsx';
import { COURIER_TASKS_KEY, courierApi } from '#courier/courierTasks.ts';
import { lineTotal, type OnlineOrder, paidLater } from '#online/onlineOrders.ts';
import { orderNumber } from '#sales/orders.ts';
import type { DeliveryTask } from '#shipping/delivery.ts';
import { Button } from '#ui/Button.tsx';
import { DetailCard, DetailRow } from '#ui/DetailCard.tsx';
import { Icon } from '#ui/Icon.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const InvoicePaper = lazyPart(async () => (await import('#courier/InvoicePaper.tsx')).InvoicePaper);

/** An order of the online shop with its prices, where the backend tells a courier more than the names. */
function pricedOrder(task: DeliveryTask): OnlineOrder | undefined {
  const order = task as unknown as OnlineOrder;
  const hasPrices = task.channel === 'online' && order.items?.every(({ price }) => price !== undefined);
  return hasPrices ? order : undefined;
}

/** What the buyer gets and owes, to be shown at the door. */
export default function CourierInvoicePage() {
  usePageTitle('Invoice');
  const id = useQueryParams().get('id') ?? '';
  const { isLoading: isStarting } = useAuth();
  const queryClient = useQueryClient();
  const query = useQuery({
    queryKey: [...COURIER_TASKS_KEY, id],
    queryFn: () => courierApi.detail(id),
    enabled: id !== '' && !isStarting,
    // The task from the list does without a network.
    initialData: () =>
      queryClient.getQueryData<DeliveryTask[]>(COURIER_TASKS_KEY)?.find((task) => task.id === id),
    initialDataUpdatedAt: 0,
  });

  return (
    <div className="min-h-dvh bg-surface-muted pb-safe text-ink">
      <main className="mx-auto flex max-w-160 flex-col gap-4 px-4 pb-8">
        <header className="-mx-4 flex items-center gap-1 border-b border-line bg-surface py-2 pr-4 pl-1">
          <Link
            to="/kurir"
            aria-label="Kembali ke tugas"
            className="flex size-11 items-center justify-center rounded-control text-ink-soft"
          >
            <Icon name="solar:arrow-left-linear" />
          </Link>
          <h1 className="text-title">Invoice</h1>
        </header>
        <Loaded query={query} id={id} failed="Invoice tidak ditemukan" rows={6}>
          {(task) => <Invoice task={task} />}
        </Loaded>
      </main>
    </div>
  );
}

function Invoice({ task }: { task: DeliveryTask }) {
  const { user } = useAuth();
  const [isPaperOpen, setPaperOpen] = useState(false);
  const order = pricedOrder(task);
  const shippingBill = order ? paidLater(order) : 0;
  const isOwed = task.payment === 'cod' && task.deliveryStatus !== 'selesai';
  const money = (amount?: number) => (amount ? formatRupiah(amount) : undefined);

  return (
    <>
      <DetailCard>
        <div className="flex items-start gap-3">
          <div className="min-w-0 flex-1">
            <p className="text-small text-ink-soft">{user?.store?.name}</p>
            <p className="font-mono text-section break-all">{orderNumber(task)}</p>
          </div>
          <CourierStatusBadge status={task.deliveryStatus} />
        </div>
        <p className="text-section break-words">{task.recipientName || 'Pelanggan'}</p>
        {task.shippingAddress && <p className="break-words text-ink-soft">{task.shippingAddress}</p>}
      </DetailCard>
      <DetailCard title="Pesanan">
        {order
          ? order.items?.map((item) => (
              <DetailRow key={item.id} label={<Item {...item} />}>
                {formatRupiah(lineTotal(item))}
              </DetailRow>
            ))
          : task.items.map((item) => <Item key={item.name} {...item} />)}
        <hr className="border-line" />
        <DetailRow label="Ongkos Kirim">{money((order?.shippingCost ?? 0) + shippingBill)}</DetailRow>
        <DetailRow label="Diskon">
          {money((order?.discountAmount ?? 0) + (order?.voucherDiscount ?? 0))}
        </DetailRow>
        <DetailRow label="Total" strong>
          <span className="text-title">{formatRupiah(task.total + shippingBill)}</span>
        </DetailRow>
      </DetailCard>
      {isOwed && (
        <p className="rounded-card bg-warning-soft p-4 text-section text-warning">
          COD: terima {formatRupiah(task.total)} dari pelanggan.
        </p>
      )}
      {order && (
        <Button icon="solar:printer-linear" className="h-12" onClick={() => setPaperOpen(true)}>
          Cetak atau unduh PDF
        </Button>
      )}
      {order && isPaperOpen && (
        <InvoicePaper order={order} storeName={user?.store?.name} onClose={() => setPaperOpen(false)} />
      )}
    </>
  );
}

function Item({ qty, name }: { qty: number; name: string }) {
  return (
    <span className="block text-body break-words text-ink">
      {formatNumber(qty)}× {name}
    </span>
  );
}
