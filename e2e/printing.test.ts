import { readFile } from 'node:fs/promises';
import type { Browser, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { startPrintingPages } from '#printing/testing/printingPage.ts';
import { launchBrowser } from '../scripts/browser.ts';

/** What only a browser can show: drawn logos, the print dialog's page, the PDF file. */

let pages: Awaited<ReturnType<typeof startPrintingPages>>;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  [pages, browser] = await Promise.all([startPrintingPages(), launchBrowser()]);
  page = await pages.open(await browser.newContext());
}, 30_000);

afterAll(async () => {
  await browser?.close();
  await pages?.close();
});

test('the print dialog waits for the logo, and the frame goes away after printing', async () => {
  const printed = await page.evaluate(async () => {
    const { printReceipt, sampleReceipt } = window.printing;
    const direct = await printReceipt({ ...sampleReceipt, logoUrl: '/logo.svg' });
    const frame = document.querySelector('iframe')!;
    const view = frame.contentWindow!;
    const logoWidth = await new Promise<number>((resolve) => {
      view.print = () => resolve(view.document.images[0]!.naturalWidth);
    });
    view.dispatchEvent(new Event('afterprint'));
    return { direct, logoWidth, framesLeft: document.querySelectorAll('iframe').length };
  });
  expect(printed).toEqual({ direct: false, logoWidth: 800, framesLeft: 0 });
});

test('a logo is scaled to the paper, and drawn only once', async () => {
  const { logo, missing, isKept } = await page.evaluate(async () => {
    const { printerLogo } = window.printing;
    const logo = await printerLogo('/logo.svg?2', 384);
    const isKept = (await printerLogo('/logo.svg?2', 384)) === logo;
    return { logo, isKept, missing: await printerLogo('/nowhere.png', 384) };
  });
  expect(logo).toMatchObject({ widthBytes: 48, heightDots: 96 });
  const row = '\u00ff'.repeat(24) + '\0'.repeat(24);
  expect(logo!.bytes).toBe(row.repeat(96));
  expect(missing).toBeNull();
  expect(isKept).toBe(true);
});

test('an invoice of several pages is saved as a PDF file', async () => {
  const download = page.waitForEvent('download');
  await page.evaluate(async () => {
    const { downloadA4InvoicePdf, sampleReceipt } = window.printing;
    const items = Array.from({ length: 40 }, () => ({
      name: 'Kopi & \u0007 "teh" <b>',
      qty: 1,
      price: 5000,
    }));
    await downloadA4InvoicePdf({ ...sampleReceipt, invoiceNo: 'INV/2025/001', items });
  });
  const file = await download;
  expect(file.suggestedFilename()).toBe('Invoice-INV2025001.pdf');
  const pdf = await readFile(await file.path(), 'latin1');
  expect(pdf).toMatch(/^%PDF-1\.4\n/);
  expect(pdf).toContain('/Count 2');
  const xref = Number(/startxref\n(\d+)\n%%EOF\n$/.exec(pdf)![1]);
  expect(pdf.slice(xref, xref + 5)).toBe('xref\n');
});

test('a label that fills its paper is saved as one page of that size', async () => {
  const download = page.waitForEvent('download');
  await page.evaluate(() =>
    window.printing.savePaper({
      name: 'Resi',
      html: '<div class="label">Resi</div>',
      css: '.label { box-sizing: border-box; width: 100mm; min-height: 150mm; }',
      page: 'size: 100mm 150mm; margin: 0',
    }),
  );
  const pdf = await readFile(await (await download).path(), 'latin1');
  expect(pdf).toContain('/Count 1 ');
  expect(pdf).toContain('/MediaBox [0 0 283.46 425.2]');
});
