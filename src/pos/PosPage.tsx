import { useQuery } from '@tanstack/react-query';
import { useEffect, useMemo, useState } from 'react';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { PosCartPanel } from '#pos/PosCartPanel.tsx';
import { PosCartSheet } from '#pos/PosCartSheet.tsx';
import { PosHeader } from '#pos/PosHeader.tsx';
import { PosSideColumn, preloadPayment } from '#pos/PosSideColumn.tsx';
import { ProductSide } from '#pos/ProductSide.tsx';
import { posApi } from '#pos/posApi.ts';
import { useAddToCart } from '#pos/useAddToCart.ts';
import { useBillPrint } from '#pos/useBillPrint.ts';
import { useCheckout } from '#pos/useCheckout.ts';
import { useOrderNumber } from '#pos/useOrderNumber.ts';
import { usePhoneHandOff } from '#pos/usePhoneHandOff.ts';
import { usePosData } from '#pos/usePosData.ts';
import { useStableCallback } from '#pos/useStableCallback.ts';
import { useTransferAccounts } from '#pos/useTransferAccounts.ts';
import { VariantPicker } from '#pos/VariantPicker.tsx';
import { resolveEnabledOrderTypes } from '#settings/storeSettings.ts';
import { useStoreSettings } from '#settings/useStoreSettings.ts';
import { useMinWidth } from '#ui/useMinWidth.ts';

export default function PosPage() {
  const { user } = useAuth();
  const { settings } = useStoreSettings();
  const isWide = useMinWidth('md');
  const sale = usePosData();
  const { cart, catalog, shift, bill } = sale;
  useOrderNumber(sale);
  const transfer = useTransferAccounts();
  const checkout = useCheckout({ sale, kasIdFor: transfer.kasIdFor });
  const toCart = useAddToCart(sale, checkout);
  const billPrint = useBillPrint(sale);
  const handOff = usePhoneHandOff(sale);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const { data: delivery } = useQuery({
    queryKey: ['pos', 'delivery'],
    queryFn: posApi.getDeliveryConfig,
    retry: false,
    staleTime: Number.POSITIVE_INFINITY,
  });

  // The first article gives the payment step time to load.
  const hasLines = cart.items.length > 0;
  useEffect(() => {
    if (isWide && hasLines) preloadPayment();
  }, [isWide, hasLines]);

  const quantities = useMemo(() => {
    const sums = new Map<string, number>();
    for (const { productId, qty } of cart.items) sums.set(productId, (sums.get(productId) ?? 0) + qty);
    return sums;
  }, [cart.items]);
  const addRow = useStableCallback(toCart.addRow);

  function pay() {
    if (isWide) return checkout.openPayment();
    setSheetOpen(false);
    handOff.toPayment();
  }

  const mayCheckRates = isFullAccessRole(user?.role) || !user?.menus || user.menus.includes('cek-ongkir');
  const cartPanel = (
    <PosCartPanel
      sale={sale}
      enabledOrderTypes={resolveEnabledOrderTypes(settings)}
      canBookDelivery={delivery?.enabled === true && mayCheckRates}
      onOpenShipping={handOff.toShipping}
      onPrintBill={billPrint.print}
      onCheckout={pay}
    />
  );

  return (
    <main className="flex h-dvh flex-col overflow-hidden bg-surface-muted">
      <PosHeader shift={shift.currentShift} unread={0} />
      <div className="flex min-h-0 flex-1">
        <ProductSide catalog={catalog} quantities={quantities} onAdd={addRow} heldBillCount={0} />
        {isWide !== false && (
          <aside className="hidden w-85 shrink-0 flex-col border-l border-line bg-surface md:flex lg:w-100">
            <PosSideColumn sale={sale} checkout={checkout} transfer={transfer} cart={cartPanel} />
          </aside>
        )}
      </div>
      {!isWide && (
        <PosCartSheet
          itemCount={cart.items.reduce((sum, { qty }) => sum + qty, 0)}
          total={bill.total}
          isOpen={isSheetOpen}
          onOpenChange={setSheetOpen}
        >
          {cartPanel}
        </PosCartSheet>
      )}
      {toCart.varied && (
        <VariantPicker
          product={toCart.varied}
          orderType={cart.orderType}
          levelId={cart.customerLevelId}
          levelConfigs={sale.levels}
          onAdd={toCart.addVariant}
          onClose={toCart.closeVariants}
        />
      )}
    </main>
  );
}
