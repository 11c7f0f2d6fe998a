let app = '';
let page = '';

function show() {
  document.title = [page, app].filter(Boolean).join(' · ');
}

/** The name of the app, which every window's title ends with. */
export function setAppTitle(name: string): void {
  app = name;
  show();
}

/** Names the page on screen, or none. */
export function setPageTitle(name: string): void {
  page = name;
  show();
}
