import { useEffect, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type ListedPrinter, NearbyPrinters } from '#printing/NearbyPrinters.tsx';
import { PrinterStatusCard } from '#printing/PrinterStatusCard.tsx';
import { usePrintStatus } from '#printing/usePrintStatus.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = { id: { contoh: 'Contoh' }, en: { contoh: 'Demo' } } satisfies TextDictionary;

const MADE_UP_PRINTERS: ListedPrinter[] = [
  { name: 'POS-Printer-58', address: '00:15:83:2A:B4:C1', signal: 95 },
  { name: 'EPSON TM-T82', address: '00:12:47:C5:D3:F2', signal: 72 },
  { name: 'Bluetooth Printer', address: '00:1A:7D:DA:71:13', signal: 58 },
  { name: 'RP-332 Series', address: 'DC:0D:30:9F:A1:B4', signal: 41 },
];

const FOUND_EVERY_MS = 900;
const SCAN_MS = 4200;
const CONNECT_MS = 2000;
const PRINT_MS = 2200;

/** Shows in a browser how a printer is set up on the phone. Nothing is connected or printed. */
export function PrinterDemo() {
  const t = useT(TEXTS);
  const [found, setFound] = useState(0);
  const [isScanning, setScanning] = useState(false);
  const [wasScanned, setScanned] = useState(false);
  const [connected, setConnected] = useState<string>();
  const [connecting, setConnecting] = useState<string>();
  const [printStatus, setPrintStatus] = usePrintStatus();
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => () => timers.current.forEach(clearTimeout), []);

  const after = (delay: number, happen: () => void) => timers.current.push(setTimeout(happen, delay));
  const mark = <Badge variant="warning" label={t('contoh')} />;

  function scan() {
    setFound(0);
    setScanning(true);
    setScanned(true);
    MADE_UP_PRINTERS.forEach((_, index) => {
      after((index + 1) * FOUND_EVERY_MS, () => setFound(index + 1));
    });
    after(SCAN_MS, () => setScanning(false));
  }

  function connect({ address }: ListedPrinter) {
    setConnecting(address);
    after(CONNECT_MS, () => {
      setConnecting(undefined);
      setConnected(address);
    });
  }

  function printTest() {
    setPrintStatus('printing');
    after(PRINT_MS, () => setPrintStatus('success'));
  }

  return (
    <>
      <PrinterStatusCard
        printer={MADE_UP_PRINTERS.find(({ address }) => address === connected)}
        printStatus={printStatus}
        mark={mark}
        onDisconnect={() => setConnected(undefined)}
        onTest={printTest}
      />
      <NearbyPrinters
        printers={MADE_UP_PRINTERS.slice(0, found)}
        connected={connected}
        connecting={connecting}
        isScanning={isScanning}
        wasScanned={wasScanned}
        error=""
        mark={mark}
        onScan={scan}
        onConnect={connect}
      />
    </>
  );
}
