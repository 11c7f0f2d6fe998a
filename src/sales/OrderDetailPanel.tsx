import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { formatDate } from '#core/dates.ts';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { toNumber } from '#core/money.ts';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { PpobReceiptStatus } from '#pos/PpobReceiptStatus.tsx';
import { isPpobFinal } from '#pos/ppobReceipt.ts';
import { OT_LABEL } from '#pos/receiptIssuer.ts';
import { OrderStatusBadge } from '#sales/OrderStatusBadge.tsx';
import {
  cleanItemName,
  isOnlineOrder,
  ORDER_KEY,
  type OrderLine,
  type OrderRecord,
  orderNumber,
  ordersApi,
  paymentLabel,
} from '#sales/orders.ts';
import { useOrderPrint } from '#sales/useOrderPrint.tsx';
import { useOrderReversals } from '#sales/useOrderReversals.ts';
import { Badge } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { ConfirmDialog } from '#ui/ConfirmDialog.tsx';
import { DetailCard, DetailPanel, DetailRow } from '#ui/DetailPanel.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LinkOrButton } from '#ui/LinkOrButton.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    transaksi: 'Transaksi',
    gagalMemuat: 'Gagal memuat transaksi',
    pelangganTerdaftar: 'Pelanggan terdaftar',
    umum: 'Umum',
    meja: 'Meja',
    tipeOrder: 'Tipe Order',
    pelanggan: 'Pelanggan',
    pembayaran: 'Pembayaran',
    kasir: 'Kasir',
    item: 'Item',
    disc: 'disc',
    tidakAdaRincian: 'Tidak ada rincian item.',
    subtotal: 'Subtotal',
    diskon: 'Diskon',
    voucher: 'Voucher',
    pajak: 'Pajak',
    termasukPajak: 'Termasuk pajak',
    ongkir: 'Ongkir',
    total: 'Total',
    dibayar: 'Dibayar',
    kembalian: 'Kembalian',
    dikembalikan: 'Sudah dikembalikan',
    catatan: 'Catatan',
    cetakUlang: 'Cetak Ulang Struk',
    mencetak: 'Mencetak…',
    strukDicetak: 'Struk dicetak ulang',
    kelolaOnline: 'Kelola Pesanan Online',
    refund: 'Refund',
    memproses: 'Memproses…',
    batalkanVoid: 'Batalkan (Void) Transaksi',
    membatalkan: 'Membatalkan…',
    batalkanTrxTitle: 'Batalkan transaksi {code}?',
    batalkanTrxDesc:
      'Transaksi akan ditandai BATAL (void). Stok produk dikembalikan dan pemasukan kas dari transaksi ini dibalik. Tindakan ini tidak bisa diurungkan.',
    yaBatalkan: 'Ya, Batalkan',
    refundTrxTitle: 'Refund transaksi {code}?',
    refundTrxDesc:
      'Seluruh transaksi ({total}) akan direfund: semua item dikembalikan ke stok dan uang dikeluarkan dari kas. Tindakan ini tidak bisa diurungkan.',
    refundSisaDesc:
      'Sisa transaksi ({total}) akan direfund: item yang belum kembali masuk ke stok dan uang dikeluarkan dari kas. {refunded} sudah dikembalikan sebelumnya. Tindakan ini tidak bisa diurungkan.',
    refundKreditDesc:
      'Semua item dikembalikan ke stok. Yang belum dibayar dihapus dari hutang pelanggan; hanya yang sudah dibayar dikeluarkan dari kas. Tindakan ini tidak bisa diurungkan.',
    yaRefund: 'Ya, Refund',
  },
  en: {
    transaksi: 'Transaction',
    gagalMemuat: 'Failed to load transaction',
    pelangganTerdaftar: 'Registered customer',
    umum: 'Walk-in',
    meja: 'Table',
    tipeOrder: 'Order Type',
    pelanggan: 'Customer',
    pembayaran: 'Payment',
    kasir: 'Cashier',
    tidakAdaRincian: 'No item details.',
    diskon: 'Discount',
    pajak: 'Tax',
    termasukPajak: 'Tax included',
    ongkir: 'Shipping',
    dibayar: 'Paid',
    kembalian: 'Change',
    dikembalikan: 'Returned already',
    catatan: 'Notes',
    cetakUlang: 'Reprint Receipt',
    mencetak: 'Printing…',
    strukDicetak: 'Receipt reprinted',
    kelolaOnline: 'Manage Online Order',
    memproses: 'Processing…',
    batalkanVoid: 'Void Transaction',
    membatalkan: 'Voiding…',
    batalkanTrxTitle: 'Void transaction {code}?',
    batalkanTrxDesc:
      'The transaction will be marked VOID. Product stock will be restored and the cash entry reversed. This action cannot be undone.',
    yaBatalkan: 'Yes, Void',
    refundTrxTitle: 'Refund transaction {code}?',
    refundTrxDesc:
      'The entire transaction ({total}) will be refunded: all items returned to stock and cash paid out. This action cannot be undone.',
    refundSisaDesc:
      'The rest of the transaction ({total}) will be refunded: items that are not back yet return to stock and cash is paid out. {refunded} was given back before. This action cannot be undone.',
    refundKreditDesc:
      "All items return to stock. What is unpaid is taken off the customer's debt; only what was paid leaves the cash account. This action cannot be undone.",
    yaRefund: 'Yes, Refund',
  },
} satisfies TextDictionary;

interface OrderDetailPanelProps {
  id: string;
  /** The sale as its list has it, shown until the whole one is there. */
  row?: OrderRecord;
  onClose: () => void;
}

/** One sale, whole: printed again, refunded or voided from here. */
export function OrderDetailPanel({ id, row, onClose }: OrderDetailPanelProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const failureText = useFailureText();
  const query = useQuery({
    queryKey: [...ORDER_KEY, id],
    queryFn: () => ordersApi.get(id),
    // A digital product is on its way: the customer waits for the token.
    refetchInterval: ({ state }) => {
      const ppob = digitalLine(state.data)?.ppob;
      return ppob && !isPpobFinal(ppob) ? 5000 : false;
    },
  });
  const order = query.data ?? row;

  return (
    <DetailPanel
      isOpen
      onClose={onClose}
      title={
        order ? (
          <>
            {orderNumber(order)} <OrderStatusBadge status={order.status} />
          </>
        ) : (
          t('transaksi')
        )
      }
      subtitle={order && formatDate(order.createdAt, lang, 'dateTime')}
      footer={
        order && (
          <OrderActions
            order={order}
            isLoading={query.isLoading}
            onDone={onClose}
            onRefused={() => void query.refetch()}
          />
        )
      }
    >
      {order ? (
        <OrderContent order={order} isLoading={query.isLoading} onChanged={() => void query.refetch()} />
      ) : query.isError ? (
        <ErrorState
          message={failureText(query.error, t('gagalMemuat'))}
          onRetry={() => void query.refetch()}
        />
      ) : (
        <LoadingState rows={4} />
      )}
    </DetailPanel>
  );
}

const digitalLine = (order?: OrderRecord) => order?.items?.find((line) => line.ppob);

interface OrderContentProps {
  order: OrderRecord;
  isLoading: boolean;
  onChanged: () => void;
}

function OrderContent({ order, isLoading, onChanged }: OrderContentProps) {
  const t = useT(TEXTS);
  const { items = [], customer, customerId, table, kasAccount, orderType } = order;
  const digital = digitalLine(order);
  const payment = paymentLabel(order);
  const account =
    kasAccount && payment.key !== 'tunai'
      ? [...new Set([kasAccount.bankName, kasAccount.name].filter(Boolean))].join(' · ')
      : '';
  const refunded = toNumber(order.refundedAmount);
  const amount = (value: unknown) => toNumber(value) > 0 && formatRupiah(toNumber(value));
  const taken = (value: unknown) =>
    toNumber(value) > 0 && <span className="text-danger">− {formatRupiah(toNumber(value))}</span>;

  return (
    <>
      <DetailCard>
        {order.channel !== 'online' && orderType && (
          <DetailRow label={t('tipeOrder')}>{OT_LABEL[orderType] ?? orderType}</DetailRow>
        )}
        <DetailRow label={t('pelanggan')}>
          {customer?.name || t(customerId ? 'pelangganTerdaftar' : 'umum')}
        </DetailRow>
        <DetailRow label={t('pembayaran')}>
          {payment.label}
          {account && <span className="block text-small text-ink-soft">{account}</span>}
        </DetailRow>
        <DetailRow label={t('kasir')}>{order.user?.name}</DetailRow>
        {table && (
          <DetailRow label={t('meja')}>
            {[`${t('meja')} ${table.number}`, table.name].filter(Boolean).join(' · ')}
          </DetailRow>
        )}
      </DetailCard>

      <DetailCard title={items.length > 0 ? `${t('item')} (${items.length})` : t('item')}>
        {items.length === 0 &&
          (isLoading ? <LoadingState rows={3} /> : <p className="text-ink-soft">{t('tidakAdaRincian')}</p>)}
        <ul className="divide-y divide-line">
          {items.map((line) => (
            <OrderLineRow key={line.id} line={line} />
          ))}
        </ul>
      </DetailCard>
      {digital?.ppob && (
        <PpobReceiptStatus
          orderId={order.id}
          ppob={digital.ppob}
          refundedAmount={refunded || undefined}
          onChanged={onChanged}
        />
      )}

      <DetailCard>
        <DetailRow label={t('subtotal')}>{formatRupiah(order.subtotal)}</DetailRow>
        <DetailRow label={t('diskon')}>{taken(order.discountAmount)}</DetailRow>
        <DetailRow label={t('voucher')}>{taken(order.voucherDiscount)}</DetailRow>
        <DetailRow label={t(order.taxIncluded ? 'termasukPajak' : 'pajak')}>
          {amount(order.taxAmount)}
        </DetailRow>
        <DetailRow label={t('ongkir')}>{amount(order.shippingCost)}</DetailRow>
        <DetailRow label={t('total')} strong>
          {formatRupiah(order.total)}
        </DetailRow>
        <DetailRow label={t('dibayar')}>{formatRupiah(order.amountPaid)}</DetailRow>
        <DetailRow label={t('kembalian')}>{formatRupiah(order.change)}</DetailRow>
        <DetailRow label={t('dikembalikan')}>{taken(refunded)}</DetailRow>
      </DetailCard>
      {order.notes && (
        <DetailCard title={t('catatan')}>
          <p className="whitespace-pre-line">{order.notes}</p>
        </DetailCard>
      )}
    </>
  );
}

function OrderLineRow({ line }: { line: OrderLine }) {
  const t = useT(TEXTS);
  const { name, qty, price, discount = 0, isPreorder, preorderDays, ppobDestination } = line;
  return (
    <li className="flex justify-between gap-4 py-2 first:pt-0 last:pb-0">
      <div className="min-w-0">
        <p className="break-words">
          {cleanItemName(name)}{' '}
          {isPreorder && (
            <Badge variant="info" label={`Pre-Order${preorderDays ? ` · ${preorderDays}h` : ''}`} />
          )}
        </p>
        <p className="numeric text-small text-ink-soft">
          {formatNumber(qty)} × {formatRupiah(price)}
          {discount > 0 && ` · ${t('disc')} ${formatRupiah(discount)}`}
        </p>
        {ppobDestination && <code className="text-small text-ink-soft">{ppobDestination}</code>}
      </div>
      <span className="numeric shrink-0">{formatRupiah(line.subtotal)}</span>
    </li>
  );
}

interface OrderActionsProps {
  order: OrderRecord;
  isLoading: boolean;
  onDone: () => void;
  /** The sale may have been taken back already, by somebody else or by a try that got no answer. */
  onRefused: () => void;
}

function OrderActions({ order, isLoading, onDone, onRefused }: OrderActionsProps) {
  const t = useT(TEXTS);
  const { user } = useAuth();
  const { print, isPrinting, printerHint } = useOrderPrint(t('strukDicetak'));
  const { voidOrder, refundOrder } = useOrderReversals();
  const [asking, setAsking] = useState<'void' | 'refund'>();
  const close = () => setAsking(undefined);

  const ppob = digitalLine(order)?.ppob;
  // A token that the customer holds can't be taken back.
  const isDelivered = ppob && !ppob.customerRefunded && !ppob.needsCustomerRefund;
  const canReverse = order.status === 'completed' && !isDelivered;
  const isBusy = voidOrder.isPending || refundOrder.isPending;
  const refunded = toNumber(order.refundedAmount);
  const { id, total } = order;
  // Nobody gets money back for what was only owed.
  const isOnCredit = toNumber(order.amountPaid) < toNumber(total);
  const refundText = isOnCredit ? 'refundKreditDesc' : refunded > 0 ? 'refundSisaDesc' : 'refundTrxDesc';
  const code = orderNumber(order);

  return (
    <div className="flex flex-wrap gap-2">
      <Button
        icon="solar:printer-linear"
        className="flex-1"
        busy={isPrinting}
        disabled={isLoading || !order.items?.length}
        onClick={() => void print(order)}
      >
        {t(isPrinting ? 'mencetak' : 'cetakUlang')}
      </Button>
      {isOnlineOrder(order) && (
        <LinkOrButton
          href={`/online-orders?id=${encodeURIComponent(id)}`}
          className={buttonClass('secondary', 'flex-1')}
        >
          {t('kelolaOnline')}
        </LinkOrButton>
      )}
      {canReverse && (
        <Button
          className="flex-1"
          busy={refundOrder.isPending}
          disabled={isLoading || isBusy}
          onClick={() => setAsking('refund')}
        >
          {t(refundOrder.isPending ? 'memproses' : 'refund')}
        </Button>
      )}
      {canReverse && isFullAccessRole(user?.role) && (
        <Button
          className="w-full text-danger"
          busy={voidOrder.isPending}
          disabled={isLoading || isBusy}
          onClick={() => setAsking('void')}
        >
          {t(voidOrder.isPending ? 'membatalkan' : 'batalkanVoid')}
        </Button>
      )}

      {printerHint}
      <ConfirmDialog
        isOpen={asking === 'void'}
        onClose={close}
        title={t('batalkanTrxTitle', { code })}
        description={t('batalkanTrxDesc')}
        confirmLabel={t('yaBatalkan')}
        onConfirm={() => voidOrder.mutate(id, { onSuccess: onDone, onError: onRefused })}
      />
      <ConfirmDialog
        isOpen={asking === 'refund'}
        onClose={close}
        title={t('refundTrxTitle', { code })}
        description={t(refundText, {
          total: formatRupiah(total - refunded),
          refunded: formatRupiah(refunded),
        })}
        confirmLabel={t('yaRefund')}
        onConfirm={() => refundOrder.mutate(id, { onSuccess: onDone, onError: onRefused })}
      />
    </div>
  );
}
