import { useMemo, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { readStored, writeStored } from '#core/storage.ts';
import { CountEntry } from '#inventory/stockTakes/CountEntry.tsx';
import { findLines, linesByCode, type OpnameLine } from '#inventory/stockTakes/counting.ts';
import type { useCounting } from '#inventory/stockTakes/useCounting.ts';
import { isRepeat, type LastScan, scanOf } from '#scanner/scannedCode.ts';
import { useTypingScanner } from '#scanner/useTypingScanner.ts';
import { Button } from '#ui/Button.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { ACCENTS } from '#ui/tones.ts';

const BarcodeScannerModal = lazyPart(
  async () => (await import('#scanner/BarcodeScannerModal.tsx')).BarcodeScannerModal,
);

const TEXTS = {
  id: {
    scanCepat: 'Scan cepat (+1 per scan)',
    scan: 'Scan Barcode',
    judul: 'Scan produk yang dihitung',
    satuHint:
      'Dekatkan barcode ke kamera (zoom 2x sudah aktif, bisa diganti). Setiap scan membuka isian jumlah fisik produk itu.',
    cepatHint:
      'Setiap scan langsung menambah 1. Kamera tetap terbuka, arahkan ke produk berikutnya. Barcode yang sama dalam sekejap dibaca sekali saja.',
    tidakAda: 'Barcode {code} tidak ada di daftar produk',
    beberapa: 'Barcode ini dipakai beberapa varian. Isi varian yang sesuai.',
    kurangi: 'Kurangi 1',
    selesai: 'Selesai scan',
  },
  en: {
    scanCepat: 'Quick scan (+1 per scan)',
    judul: 'Scan the products you count',
    satuHint:
      'Hold the barcode close to the camera (2x zoom is on and can be changed). Each scan opens the entry for that product.',
    cepatHint:
      'Each scan adds 1 right away. The camera stays open, point it at the next product. The same barcode read within a moment counts once.',
    tidakAda: 'Barcode {code} is not in the product list',
    beberapa: 'This barcode is shared by several variants. Fill in the right one.',
    kurangi: 'Subtract 1',
    selesai: 'Finish scanning',
  },
} satisfies TextDictionary;

const SWITCH = 'opname.quickScan';

interface CountScannerProps {
  counting: Pick<ReturnType<typeof useCounting>, 'lines' | 'counts' | 'setCount' | 'step'>;
  /** The code belongs to several lines: the user picks one in the list. */
  onSeveral: (code: string) => void;
}

/** Counts with the camera: one more at each scan, or a number for each product that was scanned. */
export function CountScanner({ counting, onSeveral }: CountScannerProps) {
  const t = useT(TEXTS);
  const { lines, counts, setCount, step } = counting;
  const byCode = useMemo(() => linesByCode(lines), [lines]);
  const [isQuick, setQuick] = useState(() => readStored(SWITCH) === '1');
  const [isOpen, setOpen] = useState(false);
  const [entered, setEntered] = useState<OpnameLine>();
  const [added, setAdded] = useState<{ line: OpnameLine; count: number }>();
  const lastScan = useRef<LastScan>(undefined);

  function close() {
    setOpen(false);
    setAdded(undefined);
    lastScan.current = undefined;
  }

  function fromCamera(code: string) {
    const now = Date.now();
    if (isQuick && isRepeat(lastScan.current, code, now)) return;
    lastScan.current = scanOf(code, now);
    take(code);
  }

  function take(code: string) {
    const [line, ...others] = findLines(byCode, code);
    if (!line) {
      toast.error(t('tidakAda', { code }));
      if (!isQuick) close();
    } else if (others.length > 0) {
      close();
      onSeveral(code);
      toast.info(t('beberapa'));
    } else if (isQuick) {
      const count = step(line, 1);
      setAdded({ line, count });
      if (!isOpen) tellCount(line, count);
      navigator.vibrate?.(40);
    } else {
      close();
      setEntered(line);
    }
  }

  const tellCount = ({ key, name }: OpnameLine, count: number) =>
    toast.success(`${name}: ${formatNumber(count)}`, { id: key });
  function save(line: OpnameLine, count: string) {
    setCount(line, count);
    tellCount(line, Number(count));
    setEntered(undefined);
  }

  const isProduct = (code: string) => findLines(byCode, code).length > 0;
  useTypingScanner({ onScan: take, isProduct });

  const footer = isQuick && (
    <div className="mt-3 flex flex-col gap-2">
      {added && (
        <div className="flex items-center justify-between gap-3">
          <output className="min-w-0 text-section break-words">
            {added.line.name}: {formatNumber(added.count)}
          </output>
          <Button
            icon="solar:minus-circle-linear"
            aria-label={t('kurangi')}
            disabled={added.count === 0}
            onClick={() => setAdded({ ...added, count: step(added.line, -1) })}
          >
            1
          </Button>
        </div>
      )}
      <Button look="primary" onClick={close}>
        {t('selesai')}
      </Button>
    </div>
  );

  return (
    <>
      <ToggleChip
        isOn={isQuick}
        onClick={() => {
          writeStored(SWITCH, isQuick ? '0' : '1');
          setQuick(!isQuick);
        }}
        // A phone has room for both in one row.
        className={cn(
          'flex items-center gap-1 px-2.5 md:gap-2 md:px-4 pointer-fine:h-11',
          isQuick && ACCENTS.green,
        )}
      >
        <Icon name={isQuick ? 'solar:check-circle-bold' : 'solar:bolt-linear'} className="size-4" />
        {t('scanCepat')}
      </ToggleChip>
      <Button icon="solar:scanner-linear" className="px-3 md:px-4" onClick={() => setOpen(true)}>
        {t('scan')}
      </Button>
      {isOpen && (
        <BarcodeScannerModal
          title={t('judul')}
          hint={t(isQuick ? 'cepatHint' : 'satuHint')}
          initialZoom={2}
          continuous={isQuick}
          onScan={fromCamera}
          onClose={close}
          footer={footer}
        />
      )}
      {entered && (
        <CountEntry
          key={entered.key}
          line={entered}
          count={counts[entered.key]?.typed ?? ''}
          onSave={(count, scansOn) => {
            save(entered, count);
            if (scansOn) setOpen(true);
          }}
          isProduct={isProduct}
          onNext={(code, count) => {
            if (count) save(entered, count);
            take(code);
          }}
          onClose={() => setEntered(undefined)}
        />
      )}
    </>
  );
}
