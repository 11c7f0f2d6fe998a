import type { ReactNode } from 'react';
import { useOnline } from '#offline/connectivity.tsx';
import { lazyPart } from '#pos/lazyPart.tsx';
import type { Checkout } from '#pos/useCheckout.ts';
import type { PosData } from '#pos/usePosData.ts';
import type { TransferAccounts } from '#pos/useTransferAccounts.ts';
import { useStoreSettings } from '#settings/useStoreSettings.ts';

const PosPaymentPanel = lazyPart(async () => (await import('#pos/PosPaymentPanel.tsx')).PosPaymentPanel);

interface PosSideColumnProps {
  sale: PosData;
  checkout: Checkout;
  transfer: TransferAccounts;
  /** What stands here until the cashier goes on to a payment. */
  cart: ReactNode;
}

/** The wide layout's side column: the cart, then the steps of its payment. */
export function PosSideColumn({ sale, checkout, transfer, cart }: PosSideColumnProps) {
  const online = useOnline();
  const { settings } = useStoreSettings();
  const { inputs } = sale;

  switch (checkout.view) {
    case 'payment':
      return (
        <PosPaymentPanel
          effectiveTotal={checkout.settlement.due}
          method={checkout.method}
          amountInput={checkout.tendered}
          isKreditDp={checkout.isDownPayment}
          kreditCustomerName={checkout.isDownPayment ? (inputs.customer?.name ?? null) : null}
          kreditSisa={checkout.settlement.remaining}
          submitting={checkout.submitting}
          online={online}
          qrisImageUrl={settings?.qrisImageUrl ?? null}
          qrisReady={Boolean(settings?.qrisKasAccountId)}
          transferAccounts={transfer.accounts}
          transferKasId={transfer.transferKasId}
          onBack={checkout.goBack}
          onMethodChange={checkout.setMethod}
          onAmountInput={checkout.setTendered}
          onConfirm={checkout.submitSale}
          onTransferKasChange={transfer.choose}
        />
      );
    default:
      return cart;
  }
}

/** The scripts of the steps that nearly every sale takes. */
export function preloadPayment() {
  PosPaymentPanel.preload();
}
