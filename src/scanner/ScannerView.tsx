import { type ReactNode, useRef } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { zoomSteps } from '#scanner/scannerCamera.ts';
import { type ScannerOptions, useBarcodeScanner } from '#scanner/useBarcodeScanner.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    hint: 'Arahkan kamera ke barcode produk. Kotak hijau menandakan area baca. Ketuk layar kamera kalau gambar buram, untuk fokus ulang.',
    starting: 'Membuka kamera…',
    errDenied: 'Izin kamera ditolak. Aktifkan izin kamera di pengaturan browser/aplikasi lalu coba lagi.',
    errNoCamera: 'Kamera tidak ditemukan di perangkat ini.',
    errInsecure: 'Kamera cuma bisa diakses lewat HTTPS.',
    errGeneric: 'Gagal mengakses kamera.',
    errTaken: 'Kamera terputus. Tutup aplikasi lain yang memakai kamera, lalu buka scanner ini lagi.',
    broken: 'Pembaca barcode belum tersimpan di perangkat. Sambungkan ke internet sebentar.',
    torchOn: 'Nyalakan senter',
    torchOff: 'Matikan senter',
  },
  en: {
    hint: "Point the camera at the product barcode. The green box marks the read area. Tap the camera view to refocus if it's blurry.",
    starting: 'Opening camera…',
    errDenied: 'Camera permission denied. Enable camera access in browser/app settings then try again.',
    errNoCamera: 'No camera found on this device.',
    errInsecure: 'Camera access requires HTTPS.',
    errGeneric: 'Failed to access camera.',
    errTaken:
      'The camera was disconnected. Close other apps that use the camera, then open this scanner again.',
    broken: "The barcode reader isn't stored on this device yet. Connect to the internet for a moment.",
    torchOn: 'Turn on flashlight',
    torchOff: 'Turn off flashlight',
  },
} satisfies TextDictionary;

export interface ScannerViewProps extends ScannerOptions {
  hint?: string;
  footer?: ReactNode;
}

/** The camera's picture with its controls, and a line that says what to do. */
export function ScannerView({ hint, footer, ...options }: ScannerViewProps) {
  const t = useT(TEXTS);
  const video = useRef<HTMLVideoElement>(null);
  const scanner = useBarcodeScanner(video, options);
  const { failure, isStarting, log } = scanner;
  const error = failure ?? (scanner.isBroken && 'broken');

  return (
    <>
      <div className="relative mx-auto aspect-square max-h-[55dvh] overflow-hidden rounded-card bg-ink">
        <video
          ref={video}
          muted
          playsInline
          className={cn('size-full object-cover', failure && 'invisible')}
          onClick={({ nativeEvent: { offsetX, offsetY }, currentTarget: { clientWidth, clientHeight } }) =>
            scanner.focusAt(offsetX / clientWidth, offsetY / clientHeight)
          }
        />
        {isStarting ? (
          <p className="absolute inset-0 flex items-center justify-center bg-ink text-on-accent">
            {t('starting')}
          </p>
        ) : (
          !failure && (
            <Controls scanner={scanner} torchLabel={t(scanner.isTorchOn ? 'torchOff' : 'torchOn')} />
          )
        )}
      </div>
      {error ? (
        <p role="alert" className="mt-3 text-center text-danger">
          {t(error)}
        </p>
      ) : (
        <p className="mt-3 text-center text-small text-ink-soft">{hint ?? t('hint')}</p>
      )}
      {footer}
      {/* Its place is kept from the start, so that the dialog doesn't grow with the first line. */}
      <div className="mt-3 flex h-8 flex-col-reverse overflow-y-auto font-mono text-caption text-ink-faint">
        {log.toReversed().map((line, i) => (
          <p key={log.length - i}>{line}</p>
        ))}
      </div>
    </>
  );
}

interface ControlsProps {
  scanner: ReturnType<typeof useBarcodeScanner>;
  torchLabel: string;
}

/** Lies over the picture and lets taps on the picture itself through. */
function Controls({ scanner, torchLabel }: ControlsProps) {
  const { zoom, focus, hasTorch, isTorchOn } = scanner;
  const round = 'pointer-events-auto flex h-11 min-w-11 items-center justify-center rounded-full';
  return (
    <div className="pointer-events-none absolute inset-0">
      <div className="absolute inset-8 rounded-card border-2 border-success" />
      {zoom && (
        <div className="absolute inset-x-0 top-2 flex justify-center gap-2">
          {zoomSteps(zoom).map(({ zoom: factor, label, isChosen }) => (
            <button
              key={label}
              type="button"
              aria-pressed={isChosen}
              onClick={() => scanner.zoomTo(factor)}
              className={cn(
                round,
                'px-2 font-semibold',
                isChosen ? 'bg-surface text-ink' : 'bg-scrim text-on-accent',
              )}
            >
              {label}
            </button>
          ))}
        </div>
      )}
      {hasTorch && (
        <button
          type="button"
          title={torchLabel}
          aria-label={torchLabel}
          onClick={scanner.toggleTorch}
          className={cn(
            round,
            'absolute right-2 bottom-2',
            isTorchOn ? 'bg-surface text-ink' : 'bg-scrim text-on-accent',
          )}
        >
          <Icon name={isTorchOn ? 'solar:flashlight-on-bold' : 'solar:flashlight-linear'} />
        </button>
      )}
      {focus && (
        <div
          className="absolute size-14 -translate-1/2 rounded-full border-2 border-surface"
          style={{ left: `${focus.x * 100}%`, top: `${focus.y * 100}%` }}
        />
      )}
    </div>
  );
}
