/** An account that buyers of the marketplace pay to. */
export interface MarketplacePaymentMethod {
  id: string;
  type: 'manual_tf' | 'virtual_account';
  /** Of a bank or an e-wallet, mostly one of `BANK_LIST`. */
  bankCode: string;
  bankName: string;
  accountNo?: string;
  accountHolder?: string;
  /** A word for buyers. */
  description?: string;
  isActive: boolean;
  /** Its place among those that buyers see. */
  sortOrder?: number;
}

export type PaymentMethodBody = Omit<MarketplacePaymentMethod, 'id'>;

export const PAYMENT_METHODS_KEY = ['mart-payment-methods'];

const TEXTS = ['accountNo', 'accountHolder', 'description'] as const;

/**
 * What is sent of a form. The backend keeps what an update leaves out, so a text that was there and is gone
 * is sent empty: buyers must not go on paying to a wrong number.
 */
export function methodBody(form: PaymentMethodBody, stored?: MarketplacePaymentMethod): PaymentMethodBody {
  const body = { ...form, sortOrder: form.sortOrder ?? 0 };
  for (const name of TEXTS) if (!form[name] && !stored?.[name]) delete body[name];
  return body;
}
