import { buildReceiptBase64 } from '#printing/escposReceipt.ts';
import { PhonePrinterPlugin, startNetworkPrinter } from '#printing/testing/phonePrinter.ts';
import { startPrintingPages } from '#printing/testing/printingPage.ts';
import { sampleReceipt } from '#printing/testing/sampleReceipt.ts';
import { playPhone } from '../e2e/phoneBridge.ts';
import { launchBrowser } from '../scripts/browser.ts';
import { median } from './median.ts';

async function buildTime(): Promise<number> {
  const items = Array.from({ length: 30 }, (_, index) => ({ name: `Barang ${index}`, qty: 2, price: 12500 }));
  const receipt = { ...sampleReceipt, items };
  const times: number[] = [];
  for (let run = 0; run < 200; run++) {
    const start = performance.now();
    await buildReceiptBase64(receipt);
    times.push(performance.now() - start);
  }
  return median(times);
}

/** In the phone app with its processor slowed four times, over a real socket to a printer. */
async function firstByteTime(): Promise<number> {
  const printer = await startNetworkPrinter();
  const pages = await startPrintingPages();
  const browser = await launchBrowser();
  try {
    const context = await browser.newContext();
    const plugin = new PhonePrinterPlugin();
    const phone = await playPhone(context);
    Object.assign(phone.plugins.EscposBluetooth!, {
      status: () => plugin.status(),
      connect: (options: Parameters<typeof plugin.connect>[0]) => plugin.connect(options),
      write: (options: Parameters<typeof plugin.write>[0]) => plugin.write(options),
    });
    const page = await pages.open(context);
    const saved = { name: 'Kasir', address: '127.0.0.1', transport: 'net', port: printer.port };
    await page.evaluate((text) => localStorage.setItem('escpos_printer', text), JSON.stringify(saved));
    await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
    const print = () =>
      page.evaluate(() => {
        const { printReceipt, sampleReceipt } = window.printing;
        return printReceipt({ ...sampleReceipt, logoUrl: '/logo.svg' });
      });
    await print();
    const times: number[] = [];
    for (let run = 0; run < 9; run++) {
      const start = performance.now();
      const arrived = printer.firstByte().then(() => times.push(performance.now() - start));
      await print();
      await arrived;
    }
    await plugin.disconnect();
    return median(times);
  } finally {
    await browser.close();
    await pages.close();
    await printer.close();
  }
}

export default async function bench() {
  return [
    { name: 'Receipt of 30 lines, built', value: await buildTime(), unit: 'ms', budget: 1 },
    {
      name: 'From pay to the first byte at the printer',
      value: await firstByteTime(),
      unit: 'ms',
      budget: 150,
    },
  ];
}
