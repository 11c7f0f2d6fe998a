import { apiFetch, apiSend } from '#core/api.ts';

/** How the platform's WhatsApp number stands: it sends the codes with which people register. */
export interface WhatsAppGatewayStatus {
  connected?: boolean;
  /** The picture to scan with the phone; none while it is being made. */
  qr?: string | null;
  /** The linked number in digits. */
  me?: string | null;
}

export const whatsAppGatewayApi = {
  status: () => apiFetch<WhatsAppGatewayStatus>('/platform/whatsapp/status'),
  logout: () => apiSend('POST', '/platform/whatsapp/logout'),
  test: (phone: string) =>
    apiSend<{ success: boolean; error?: string }>('POST', '/platform/whatsapp/test', { phone }),
};
