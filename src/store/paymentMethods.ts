import { apiFetch, apiSend } from '#core/api.ts';
import { recordApi } from '#offline/recordApi.ts';

/** A way to pay that the store's online shop offers. */
export interface OnlinePaymentMethod {
  id: string;
  /** "saldo", "cod", "qris_static", "mt_…" for a bank transfer by hand, or the gateway's own. */
  code: string;
  label: string;
  type: string;
  provider: 'manual' | 'ipaymu';
  channel: string;
  bankName?: string | null;
  accountNo?: string | null;
  accountHolder?: string | null;
  /** The cash account that receives its payments. */
  kasAccountId: string | null;
  isActive: boolean;
}

export interface PaymentMethodsMeta {
  /** The one account that receives every payment of the gateway. */
  ipaymuKasAccountId?: string | null;
  /** The store's static QR image. */
  qrisImageUrl?: string | null;
}

export interface IpaymuStatus {
  connected: boolean;
  vaMasked?: string | null;
  mode?: 'production' | 'sandbox';
  /** Null when the gateway tells none. */
  balance: number | null;
}

const PATH = '/store/payment-methods';

export const paymentMethodsApi = {
  ...recordApi<OnlinePaymentMethod, Partial<Omit<OnlinePaymentMethod, 'id'>>>(PATH),
  list: () => apiFetch<OnlinePaymentMethod[]>(PATH),
  meta: () => apiFetch<PaymentMethodsMeta>(`${PATH}/meta`),
  setIpaymuKas: (kasAccountId: string | null) => apiSend('PUT', `${PATH}/ipaymu-kas`, { kasAccountId }),
  ipaymuStatus: () => apiFetch<IpaymuStatus>(`${PATH}/ipaymu`),
  ipaymuConnect: (account: { va: string; apiKey: string; mode: 'production' | 'sandbox' }) =>
    apiSend('POST', `${PATH}/ipaymu/connect`, account),
  ipaymuDisconnect: () => apiSend('DELETE', `${PATH}/ipaymu`),
};

export const PAYMENT_METHODS_KEY = ['payment-methods'];
