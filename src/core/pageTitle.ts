let app = '';
let page = '';
let isWhole = false;

function show() {
  document.title = isWhole ? page : [page, app].filter(Boolean).join(' · ');
}

/** The name of the app, which a window's title ends with. */
export function setAppTitle(name: string): void {
  app = name;
  show();
}

/** Names the page on screen, or none. A whole title, as public pages have, stands alone. */
export function setPageTitle(name: string, whole = false): void {
  page = name;
  isWhole = whole;
  show();
}
