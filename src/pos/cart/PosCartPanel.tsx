import { formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { CartBody } from '#pos/cart/CartBody.tsx';
import { CartChips } from '#pos/cart/CartChips.tsx';
import { CART_TEXTS } from '#pos/cart/cartTexts.ts';
import { useClearCart } from '#pos/cart/useClearCart.ts';
import { useCanBookDelivery } from '#pos/delivery/useCanBookDelivery.ts';
import type { PosData } from '#pos/usePosData.ts';
import type { OrderType } from '#pricing/unitPrice.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { MenuButton } from '#ui/overlays/MenuButton.tsx';

interface PosCartPanelProps {
  sale: PosData;
  enabledOrderTypes: OrderType[];
  onEditInvoice: () => void;
  onSaveDraft: () => void;
  onTablePicker: () => void;
  onCustomerPicker: () => void;
  onOpenShipping: () => void;
  onPrintBill: () => void;
  onPrintInvoice: () => void;
  /** Sells on credit. */
  onKredit: () => void;
  onCheckout: () => void;
}

/** The bill that is being rung up. The lines scroll with what changes the price; the total stays in sight. */
export function PosCartPanel(props: PosCartPanelProps) {
  const { sale, onSaveDraft } = props;
  const { cart, dispatch, bill } = sale;
  const t = useT(CART_TEXTS);
  const clearCart = useClearCart(sale);
  const canBookDelivery = useCanBookDelivery();
  const isEmpty = cart.items.length === 0;
  const total = formatRupiah(bill.total);

  return (
    <div className="flex min-h-0 flex-1 flex-col bg-surface">
      <div className="flex items-center justify-between gap-2 py-2 pr-2 pl-4">
        <button
          type="button"
          aria-label={t('ubahNomor', { no: cart.invoiceNo })}
          onClick={props.onEditInvoice}
          className="-ml-2 flex h-11 min-w-0 items-center gap-2 rounded-control px-2 text-body font-semibold hover:bg-surface-muted"
        >
          <Icon name="solar:document-text-linear" className="text-ink-soft" />
          <span className="numeric truncate">{cart.invoiceNo || '…'}</span>
          <Icon name="solar:pen-linear" className="size-4 text-ink-faint" />
        </button>
        <Button look="ghost" small disabled={isEmpty} onClick={onSaveDraft}>
          {t('simpanBill')}
        </Button>
      </div>
      <CartChips
        cart={cart}
        enabledOrderTypes={props.enabledOrderTypes}
        dispatch={dispatch}
        onTablePicker={props.onTablePicker}
        onCustomerPicker={props.onCustomerPicker}
        onClearCustomer={() => sale.chooseCustomer(null)}
      />
      <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain border-t border-line">
        {isEmpty ? (
          <div className="flex flex-col items-center gap-1 px-4 py-16 text-center">
            <Icon name="solar:cart-large-2-linear" className="mb-2 size-12 text-ink-faint" />
            <p className="text-section">{t('keranjangKosong')}</p>
            <p className="text-body text-ink-soft">{t('pilihProdukMulaiTransaksi')}</p>
          </div>
        ) : (
          <CartBody sale={sale} canBookDelivery={canBookDelivery} onOpenShipping={props.onOpenShipping} />
        )}
      </div>
      <div className="border-t border-line px-4 py-3 short:py-2">
        {/* The button says it as well. */}
        <div aria-live="polite" className="mb-3 flex items-baseline justify-between short:hidden">
          <span className="text-section">{t('total')}</span>
          <span className="numeric text-title">{total}</span>
        </div>
        <div className="flex gap-2">
          <MenuButton
            upward
            label={t('menu')}
            disabled={isEmpty}
            className={buttonClass('secondary', 'h-13 w-13 px-0')}
            entries={[
              { label: t('simpanBill'), icon: 'solar:diskette-linear', onClick: onSaveDraft },
              { label: t('printStruk'), icon: 'solar:printer-linear', onClick: props.onPrintBill },
              {
                label: t('printInvoice'),
                icon: 'solar:document-text-linear',
                onClick: props.onPrintInvoice,
              },
              {
                label: t('bayarNantiHutang'),
                icon: 'solar:hand-money-linear',
                onClick: props.onKredit,
                apart: true,
              },
              {
                label: t('kosongkanKeranjang'),
                icon: 'solar:trash-bin-trash-linear',
                onClick: clearCart,
                danger: true,
                apart: true,
              },
            ]}
          >
            <Icon name="solar:menu-dots-bold" />
          </MenuButton>
          <Button
            look="primary"
            disabled={isEmpty}
            onClick={props.onCheckout}
            className="numeric h-13 flex-1 text-section"
          >
            {t('bayar', { total })}
          </Button>
        </div>
      </div>
    </div>
  );
}
