import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type BannerFormValues, bannerGradient } from '#online/banners.ts';

const TEXTS = {
  id: { promo: 'PROMO SPESIAL', judul: 'Judul Banner' },
  en: { promo: 'SPECIAL PROMO', judul: 'Banner Title' },
} satisfies TextDictionary;

const ALIGNED: Record<string, string> = {
  center: 'items-center text-center',
  right: 'items-end text-right',
};

interface BannerPreviewProps
  extends Pick<BannerFormValues, 'theme' | 'textAlign' | 'title' | 'subtitle' | 'ctaText'> {
  /** A class. */
  shape?: string;
}

/** A banner of words, as customers see it. */
export function BannerPreview({
  theme,
  textAlign,
  title,
  subtitle,
  ctaText,
  shape = 'min-h-42.5',
}: BannerPreviewProps) {
  const t = useT(TEXTS);
  return (
    <div
      style={{ background: bannerGradient(theme) }}
      className={cn(
        'relative isolate flex flex-col items-start justify-center gap-2 overflow-hidden rounded-card px-5 py-4 text-on-accent',
        shape,
        ALIGNED[textAlign],
      )}
    >
      <BannerCircles />
      <span className="rounded-full bg-surface px-2.5 py-0.5 text-caption font-semibold text-ink">
        {t('promo')}
      </span>
      <p className="max-w-full text-title break-words">{title || t('judul')}</p>
      {subtitle && <p className="max-w-full text-body break-words opacity-90">{subtitle}</p>}
      {ctaText.trim() && (
        <span className="max-w-full truncate rounded-control bg-surface px-4 py-2 text-small font-semibold text-ink">
          {ctaText}
        </span>
      )}
    </div>
  );
}

/** Two faint shapes, so that the colour is no plain area. */
export function BannerCircles() {
  return (
    <>
      <span className="absolute -right-[8%] -bottom-1/3 -z-1 aspect-square h-full rounded-full bg-surface/10" />
      <span className="absolute top-[8%] right-[22%] -z-1 aspect-square h-1/4 rounded-full bg-surface/10" />
    </>
  );
}
