import { loadSelling } from '#pos/payment/useRecordSale.ts';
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

/**
 * The scripts of the steps that nearly every sale takes, the first one first; on phones also of credit, whose
 * page must open offline.
 */
export async function preloadPayment(isPhone: boolean) {
  await import('#pos/payment/PosPaymentPanel.tsx');
  SaleReceiptStep.preload();
  loadSelling().catch(() => {});
  if (!isPhone) return;
  CreditSalePanel.preload();
  CreditCustomerPicker.preload();
  import('#ui/fields/DateCalendar.tsx').catch(() => {});
}
