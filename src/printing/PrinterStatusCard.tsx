import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    terhubung: 'Terhubung',
    tidakAdaPrinter: 'Tidak ada printer',
    pindaiDanPilih: 'Pindai dan pilih printer untuk terhubung',
    putuskan: 'Putuskan',
    cetakBerhasil: 'Cetak berhasil! Printer siap digunakan.',
    mencetakStrukTest: 'Mencetak struk test…',
    verifikasiKoneksi: 'Verifikasi koneksi printer berfungsi',
    mencetak: 'Mencetak...',
    testPrint: 'Test Print',
  },
  en: {
    terhubung: 'Connected',
    tidakAdaPrinter: 'No printer',
    pindaiDanPilih: 'Scan and select a printer to connect',
    putuskan: 'Disconnect',
    cetakBerhasil: 'Print successful! Printer is ready.',
    mencetakStrukTest: 'Printing test receipt…',
    verifikasiKoneksi: 'Verify printer connection is working',
    mencetak: 'Printing...',
  },
} satisfies TextDictionary;

export type PrintStatus = 'idle' | 'printing' | 'success';

interface PrinterStatusCardProps {
  printer?: { name: string; address: string };
  printStatus: PrintStatus;
  onDisconnect: () => void;
  onTest: () => void;
  /** Beside the word that says whether a printer is connected. */
  mark?: ReactNode;
}

/** The connected printer with its test, or that there is none. */
export function PrinterStatusCard({ printer, printStatus, ...props }: PrinterStatusCardProps) {
  const t = useT(TEXTS);
  const isPrinting = printStatus === 'printing';
  return (
    <section
      className={cn(
        'overflow-hidden rounded-card border bg-surface',
        printer ? 'border-success/30' : 'border-line',
      )}
    >
      <div className={cn('flex items-center gap-3 p-4', printer && 'bg-success-soft')}>
        <span
          className={cn(
            'relative flex size-12 shrink-0 items-center justify-center rounded-control',
            printer ? 'bg-success text-on-accent' : 'bg-surface-sunken text-ink-faint',
          )}
        >
          <Icon name="solar:printer-linear" className="size-6" />
          {isPrinting && (
            <span className="absolute -bottom-1.5 h-3 w-5 animate-bounce border border-line bg-surface" />
          )}
        </span>
        <div className="min-w-0 flex-1">
          <p className={cn('flex items-center gap-2 text-small', printer ? 'text-success' : 'text-ink-soft')}>
            <span
              className={cn('size-2 rounded-full', printer ? 'animate-pulse bg-success' : 'bg-ink-faint')}
            />
            {t(printer ? 'terhubung' : 'tidakAdaPrinter')}
            {props.mark}
          </p>
          {printer ? (
            <>
              <p className="truncate text-section">{printer.name || printer.address}</p>
              <p className="numeric truncate text-caption text-ink-soft">{printer.address}</p>
            </>
          ) : (
            <p className="text-body">{t('pindaiDanPilih')}</p>
          )}
        </div>
        {printer && (
          <Button small onClick={props.onDisconnect}>
            {t('putuskan')}
          </Button>
        )}
      </div>
      {printer && (
        <div className="flex items-center justify-between gap-3 p-4">
          <p role="status" className="flex min-w-0 items-center gap-2 text-small">
            {printStatus === 'success' && <Icon name="solar:check-circle-bold" className="text-success" />}
            {t(
              printStatus === 'success'
                ? 'cetakBerhasil'
                : isPrinting
                  ? 'mencetakStrukTest'
                  : 'verifikasiKoneksi',
            )}
          </p>
          <Button look="primary" icon="solar:printer-linear" busy={isPrinting} onClick={props.onTest}>
            {t(isPrinting ? 'mencetak' : 'testPrint')}
          </Button>
        </div>
      )}
    </section>
  );
}
