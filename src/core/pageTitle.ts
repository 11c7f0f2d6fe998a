let app = '';
let page = '';
let isWhole = false;
let isPlanned = false;

/** Waits until the new page has said its title too: the browser takes a moment for each one that is set. */
function show() {
  if (isPlanned) return;
  isPlanned = true;
  setTimeout(() => {
    isPlanned = false;
    document.title = isWhole ? page : [page, app].filter(Boolean).join(' · ');
  });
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
