/** What a build is given. README.md lists each setting. */
const env: Partial<Record<string, string>> = import.meta.env ?? {};

const pageOrigin = typeof location === 'undefined' ? '' : location.origin;

export const buildSettings = {
  /** The backend's API root, ending in "/api/v1"; without a setting, the address the page came from. */
  apiBaseUrl: (env.VITE_API_BASE_URL || `${pageOrigin}/api/v1`).replace(/\/$/, ''),
  /** Where the API documentation sends its requests; production is this site's own backend without a setting. */
  stagingApiHost: (env.VITE_STAGING_API_HOST ?? '').replace(/\/$/, ''),
  productionApiHost: (env.VITE_PRODUCTION_API_HOST ?? '').replace(/\/$/, ''),
  platformDomain: env.VITE_PLATFORM_DOMAIN || 'kalvoro.localhost',
  /** A host of the one brand that this build is made for. */
  brandHost: env.VITE_BRAND_HOST ?? '',
  vapidPublicKey: env.VITE_VAPID_PUBLIC_KEY ?? '',
  updateChannel: env.VITE_UPDATE_CHANNEL ?? '',
  googleClientId: env.VITE_GOOGLE_CLIENT_ID ?? '',
  qzInstallerUrl: env.VITE_PRINT_AGENT_INSTALLER_URL ?? '',
  /** Answers a signature for each request to the print agent; the private key stays there. */
  qzSigningUrl: env.VITE_PRINT_AGENT_SIGNING_URL ?? '',
  qzCertificateUrl: env.VITE_PRINT_AGENT_CERTIFICATE_URL ?? '',
  /** Where a store signs in to its linked services itself, when they give no link that does it. */
  dropvexUrl: env.VITE_DROPVEX_URL ?? '',
  aiChatUrl: env.VITE_AI_CHAT_URL ?? '',
  /** Where a store opens an account with the payment gateway. */
  gatewayRegistrationUrl: env.VITE_GATEWAY_REGISTRATION_URL ?? '',
  /** Where this site is reached, so that other apps can show a preview of its links. */
  siteUrl: (env.VITE_SITE_URL ?? '').replace(/\/$/, ''),
  /** What a store pays for its subscription a month: partners estimate their commission with it. */
  planPrice: Number(env.VITE_PLAN_PRICE) || 99_000,
  /** Who operates the platform, and how to reach them. The public pages leave out what is unset. */
  operator: {
    name: env.VITE_OPERATOR_NAME ?? '',
    email: env.VITE_OPERATOR_EMAIL ?? '',
    phone: env.VITE_OPERATOR_PHONE ?? '',
    salesEmail: env.VITE_SALES_EMAIL || env.VITE_OPERATOR_EMAIL || '',
    salesWhatsapp: env.VITE_SALES_WHATSAPP ?? '',
  },
};
