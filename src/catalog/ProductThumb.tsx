import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { gagalDimuat: 'Gambar gagal dimuat' },
  en: { gagalDimuat: 'Image failed to load' },
} satisfies TextDictionary;

interface ProductThumbProps {
  src?: string | null;
  alt: string;
  /** The background behind the initials. */
  color?: string;
  initials: string;
  /** Covers the parent box. */
  fill?: boolean;
  /** The text style of the initials. */
  className?: string;
}

/** A product's picture, or its initials on its own colour. */
export function ProductThumb({ src, alt, color, initials, fill, className }: ProductThumbProps) {
  const t = useT(TEXTS);
  const [failure, setFailure] = useState<{ src: string; isOffline: boolean }>();
  const isFailed = failure !== undefined && failure.src === src;
  const box = cn('flex size-full items-center justify-center overflow-hidden', fill && 'absolute inset-0');

  // Without a network a missing picture is no fault to point at.
  if (!src || (isFailed && failure.isOffline)) {
    return (
      <span
        aria-hidden
        className={cn(box, 'font-semibold text-ink-soft', className)}
        style={{ backgroundColor: color }}
      >
        {initials}
      </span>
    );
  }
  if (isFailed) {
    return (
      <span title={t('gagalDimuat')} className={cn(box, 'bg-danger-soft text-danger')}>
        <Icon name="solar:gallery-remove-linear" label={t('gagalDimuat')} />
      </span>
    );
  }
  return (
    <img
      // A new picture never shows the one before while it loads.
      key={src}
      src={src}
      alt={alt}
      loading="lazy"
      decoding="async"
      draggable={false}
      onError={() => setFailure({ src, isOffline: !navigator.onLine })}
      className={cn(box, 'object-cover')}
    />
  );
}
