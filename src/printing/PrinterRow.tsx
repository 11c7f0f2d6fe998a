import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    tanpaNama: '(tanpa nama)',
    terhubung: '✓ Terhubung',
    menghubungkan: 'Menghubungkan…',
    hubungkan: 'Hubungkan',
  },
  en: {
    tanpaNama: '(no name)',
    terhubung: '✓ Connected',
    menghubungkan: 'Connecting…',
    hubungkan: 'Connect',
  },
} satisfies TextDictionary;

interface PrinterRowProps {
  name: string;
  detail: string;
  /** 0 to 100, where it is known. */
  signal?: number;
  isNetwork?: boolean;
  isConnected: boolean;
  connectedText?: string;
  isConnecting: boolean;
  /** Another printer is being connected. */
  disabled: boolean;
  onConnect: () => void;
}

/** A printer that was found, and the way to use it. */
export function PrinterRow(props: PrinterRowProps) {
  const { isConnected, isConnecting } = props;
  const t = useT(TEXTS);
  return (
    <li
      className={cn(
        'flex min-h-16 animate-fade-in items-center gap-3 rounded-control border border-line px-3 py-2',
        isConnected && 'border-success/40 bg-success-soft',
      )}
    >
      <span
        className={cn(
          'flex size-10 shrink-0 items-center justify-center rounded-control bg-surface-sunken text-ink-soft',
          isConnected && 'bg-success text-on-accent',
        )}
      >
        <Icon name={props.isNetwork ? 'solar:wi-fi-router-linear' : 'solar:bluetooth-linear'} />
      </span>
      <div className="min-w-0 flex-1">
        <p className="line-clamp-2 text-body font-semibold wrap-anywhere">{props.name || t('tanpaNama')}</p>
        <p className="numeric flex items-center gap-1.5 text-caption text-ink-soft">
          {props.signal !== undefined && <SignalBars signal={props.signal} />}
          <span className="min-w-0 wrap-anywhere">{isConnecting ? t('menghubungkan') : props.detail}</span>
        </p>
      </div>
      {isConnected ? (
        <Badge variant="success" label={props.connectedText ?? t('terhubung')} />
      ) : (
        <Button small busy={isConnecting} disabled={props.disabled} onClick={props.onConnect}>
          {t('hubungkan')}
        </Button>
      )}
    </li>
  );
}

const BARS = [
  [25, 'h-1.5'],
  [50, 'h-2.25'],
  [75, 'h-3'],
  [100, 'h-3.75'],
] as const;

function SignalBars({ signal }: { signal: number }) {
  return (
    <span aria-hidden className="flex shrink-0 items-end gap-0.5">
      {BARS.map(([least, height]) => (
        <span
          key={least}
          className={cn('w-1 rounded-full', height, signal >= least ? 'bg-success' : 'bg-line')}
        />
      ))}
    </span>
  );
}
