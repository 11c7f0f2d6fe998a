import { Link } from 'react-router';
import type { PagedList } from '#core/api.ts';
import { cn } from '#core/cn.ts';
import { formatDate, localDayOf, todayLocal } from '#core/dates.ts';
import { formatNumber, formatRupiah, formatTime } from '#core/format.ts';
import { useLang, useT } from '#core/lang.tsx';
import { DASHBOARD_TEXTS } from '#reports/dashboard/dashboardTexts.ts';
import type { DashboardFigures } from '#reports/dashboard/useDashboard.ts';
import { OrderStatusBadge } from '#sales/OrderStatusBadge.tsx';
import { type OrderRecord, orderNumber, statusClass } from '#sales/orders.ts';
import { PaymentBadge } from '#sales/PaymentBadge.tsx';
import { useMayOpen } from '#shell/useRefuge.ts';
import { Loaded } from '#ui/Loaded.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';

export function RecentSalesCard({ figures }: { figures: DashboardFigures<PagedList<OrderRecord>> }) {
  const t = useT(DASHBOARD_TEXTS);
  const mayOpen = useMayOpen('/orders');
  return (
    <ReportCard
      title={t('transaksiTerbaru')}
      aside={
        mayOpen && (
          <Link to="/orders" className="-my-3 flex h-11 items-center font-semibold text-accent">
            {t('lihatSemua')}
          </Link>
        )
      }
    >
      <Loaded query={figures} failed={t('gagalTransaksi')} rows={5}>
        {({ data }) =>
          data.length === 0 ? (
            <p className="text-ink-soft">{t('belumAdaTransaksi')}</p>
          ) : (
            <ul className="-my-2 divide-y divide-line">
              {data.map((order) => (
                <li key={order.id}>
                  <SaleRow order={order} mayOpen={mayOpen} />
                </li>
              ))}
            </ul>
          )
        }
      </Loaded>
    </ReportCard>
  );
}

function SaleRow({ order, mayOpen }: { order: OrderRecord; mayOpen: boolean }) {
  const t = useT(DASHBOARD_TEXTS);
  const { lang } = useLang();
  const isOfToday = localDayOf(order.createdAt) === todayLocal();
  const stands = statusClass(order.status);
  const look = '-mx-2 flex min-h-14 items-center justify-between gap-4 rounded-control px-2 py-2';
  const content = (
    <>
      <span className="min-w-0">
        <span className="block truncate font-medium">{orderNumber(order)}</span>
        <span className="text-small text-ink-soft">
          {isOfToday ? formatTime(order.createdAt) : formatDate(order.createdAt, lang, 'dateTime')}
          {order.items &&
            ` · ${t(order.items.length === 1 ? 'satuItem' : 'item', { n: formatNumber(order.items.length) })}`}
        </span>
      </span>
      <span className="flex shrink-0 flex-col items-end gap-1 md:flex-row-reverse md:items-center md:gap-4">
        <span className={stands === 'reversed' ? 'numeric text-ink-faint line-through' : 'numeric font-bold'}>
          {formatRupiah(order.total)}
        </span>
        {/* How it is to be paid says nothing yet about money that has come. */}
        {stands === 'final' ? <PaymentBadge order={order} /> : <OrderStatusBadge status={order.status} />}
      </span>
    </>
  );
  if (!mayOpen) return <div className={look}>{content}</div>;
  return (
    <Link to={`/orders?id=${encodeURIComponent(order.id)}`} className={cn(look, 'hover:bg-surface-muted')}>
      {content}
    </Link>
  );
}
