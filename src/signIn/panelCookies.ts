const THIRTY_DAYS = 2_592_000;

function setCookie(name: string, value: string, seconds: number): void {
  // biome-ignore lint/suspicious/noDocumentCookie: the asynchronous store is missing in older web views
  document.cookie = `${name}=${value}; path=/; max-age=${seconds}`;
}

/** Notes which panel a sign-in led to: the marketplace's own, or the store's. */
export function notePanel(panel: 'marketplace' | 'store'): void {
  setCookie('posMode', '', 0);
  setCookie('panel', panel === 'marketplace' ? panel : '', panel === 'marketplace' ? THIRTY_DAYS : 0);
}
