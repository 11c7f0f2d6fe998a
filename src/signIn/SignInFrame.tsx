import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { type Brand, brandAppName, useBrand } from '#core/brand.ts';
import { useT } from '#core/lang.tsx';
import { BackToHome } from '#signIn/BackToHome.tsx';
import { LegalLinks } from '#signIn/LegalLinks.tsx';
import { SIGN_IN_FRAME_TEXTS } from '#signIn/signInTexts.ts';
import { Icon } from '#ui/Icon.tsx';

function BrandMark({ brand }: { brand: Brand }) {
  const image = brand.logoUrl || (brand.id === 'official' ? '/brand/kalvoro-mark.png' : undefined);
  return (
    <span className="flex size-11 items-center justify-center overflow-hidden rounded-control bg-surface text-section text-accent">
      {image ? (
        <img src={image} alt="" className="size-9 object-contain" />
      ) : (
        brand.name.charAt(0).toUpperCase()
      )}
    </span>
  );
}

function PhoneBrand({ brand }: { brand: Brand }) {
  const appName = brandAppName(brand);
  if (brand.logoUrl) {
    return (
      <>
        <img src={brand.logoUrl} alt="" className="size-9 object-contain" />
        <b className="text-section">{appName}</b>
      </>
    );
  }
  if (brand.id === 'official') return <img src="/brand/kalvoro-wordmark.png" alt={appName} className="h-8" />;
  return <b className="text-section">{appName}</b>;
}

/** The brand's identity around every form that starts a session. */
export function SignInFrame({ children }: { children: ReactNode }) {
  const t = useT(SIGN_IN_FRAME_TEXTS);
  const { brand } = useBrand();
  const features = [t('fitur1'), t('fitur2'), t('fitur3'), t('fitur4')];

  return (
    <div className="flex min-h-dvh bg-surface">
      <aside className="hidden w-105 shrink-0 flex-col bg-accent p-10 text-on-accent md:flex">
        <Link to="/" className="flex items-center gap-3 self-start text-section">
          <BrandMark brand={brand} />
          {brandAppName(brand)}
        </Link>
        <div className="my-auto">
          <p className="text-hero whitespace-pre-line">{t('heroJudul')}</p>
          <p className="mt-3 opacity-85">{t('heroDeskripsi')}</p>
          <ul className="mt-8 space-y-3">
            {features.map((feature) => (
              <li key={feature} className="flex items-center gap-3">
                <Icon name="solar:check-circle-bold" className="opacity-85" />
                {feature}
              </li>
            ))}
          </ul>
        </div>
        <BackToHome label={t('kembaliBeranda')} className="self-start text-on-accent opacity-85" />
      </aside>
      <div className="flex min-w-0 flex-1 flex-col px-5 pt-3 pb-4 md:px-10">
        <header className="flex items-center justify-between md:hidden">
          <Link to="/" className="flex min-h-11 items-center gap-2">
            <PhoneBrand brand={brand} />
          </Link>
          <BackToHome label={t('kembaliBeranda')} />
        </header>
        {/* Held at the top: a message that appears in the form moves nothing above it. */}
        <main className="mx-auto flex w-full max-w-100 flex-1 flex-col py-12 md:pt-40">{children}</main>
        <LegalLinks />
      </div>
    </div>
  );
}
