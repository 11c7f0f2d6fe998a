/**
 * The platform's global settings, read and written whole: fields that no screen shows go back as they came.
 * A number that was edited is sent as the text that was typed.
 */
export interface PlatformSettings {
  platformName: string;
  platformDomain: string;
  platformTagline: string;
  supportEmail: string;
  supportPhone: string;
  marketplaceEnabled: boolean;
  commissionRate: number | string;
  minPayout: number | string;
  payoutDays: number | string;
  autoApprove: boolean;
  notifNewStore: boolean;
  notifVerifReq: boolean;
  waOtpPrice?: number | string | null;
  /** Proposed when a partner's application is approved; 35 when it is absent. */
  whitelabelDefaultCommissionPct?: number;
}
