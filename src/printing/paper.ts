import { A4, pageSize } from '#printing/pageSize.ts';
import { escapeHtml } from '#printing/printedText.ts';

/** A document for paper: written once, shown, printed and saved from the same text. */
export interface Paper {
  /** Names the document's file: "Invoice-INV-0012". */
  name: string;
  /** Names it in the print dialog and at the top of the sheet; the file's name does where it is left out. */
  title?: string;
  /** The body. Whoever builds it escapes every text that people typed (`escapeHtml`). */
  html: string;
  /** Its rules begin with a class of their own: they also reach the screen that shows the paper. */
  css: string;
  /** The rules of `@page`. */
  page?: string;
}

/** The paper as a page for the browser's print dialog. */
export function paperPage({ name, title = name, html, css, page = A4 }: Paper): string {
  return `<!doctype html><html lang="id"><head><meta charset="utf-8">
<title>${escapeHtml(title)}</title>
<style>@page { ${page} } body { margin: 0; print-color-adjust: exact; -webkit-print-color-adjust: exact } ${css}</style></head>
<body>${html}</body></html>`;
}

/** Saves the paper as a PDF file; a failure reaches the caller. */
export async function savePaper({ name, html, css, page }: Paper): Promise<void> {
  const { saveHtmlAsPdf } = await import('#printing/htmlPdf.ts');
  await saveHtmlAsPdf(html, css, pageSize(page), `${name.replace(/[^A-Za-z0-9_.-]/g, '')}.pdf`);
}
