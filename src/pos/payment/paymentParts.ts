import { loadRecordSale } from '#pos/payment/useRecordSale.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

/** The steps of a payment, in the side column as on the phone's pages. */
export const PosPaymentPanel = lazyPart(
  async () => (await import('#pos/payment/PosPaymentPanel.tsx')).PosPaymentPanel,
);
export const CreditSalePanel = lazyPart(
  async () => (await import('#pos/payment/CreditSalePanel.tsx')).CreditSalePanel,
);
export const CreditCustomerPicker = lazyPart(
  async () => (await import('#pos/customer/CreditCustomerPicker.tsx')).CreditCustomerPicker,
);
export const SaleReceiptStep = lazyPart(
  async () => (await import('#pos/receipt/SaleReceiptStep.tsx')).SaleReceiptStep,
);

/** The scripts of the steps that nearly every sale takes. */
export function preloadPayment() {
  PosPaymentPanel.preload();
  SaleReceiptStep.preload();
  void loadRecordSale().catch(() => {});
}
