import { Fragment } from 'react';
import { cn } from '#core/cn.ts';
import { useT } from '#core/lang.tsx';
import { REGISTER_TEXTS } from '#signIn/registerTexts.ts';
import { Icon } from '#ui/Icon.tsx';

export type RegisterStep = 1 | 2 | 3;

/** How far the registration is. */
export function RegisterSteps({ current }: { current: RegisterStep }) {
  const t = useT(REGISTER_TEXTS);
  const labels = [t('stepInfoToko'), t('stepInfoOwner'), t('stepSelesai')];
  return (
    <ol className="flex items-start">
      {labels.map((label, i) => {
        const step = i + 1;
        return (
          <Fragment key={step}>
            {i > 0 && (
              <li
                aria-hidden
                className={cn('mt-3.5 h-0.5 flex-1 rounded-full', step <= current ? 'bg-accent' : 'bg-line')}
              />
            )}
            <li
              aria-current={step === current ? 'step' : undefined}
              className="flex w-20 flex-col items-center gap-1.5"
            >
              <span
                className={cn(
                  'numeric flex size-7 items-center justify-center rounded-full text-small font-bold',
                  step <= current ? 'bg-accent text-on-accent' : 'bg-surface-sunken text-ink-faint',
                )}
              >
                {step < current ? <Icon name="solar:unread-linear" className="size-4" /> : step}
              </span>
              <span
                className={cn(
                  'text-caption',
                  step === current ? 'font-semibold text-accent' : 'text-ink-faint',
                )}
              >
                {label}
              </span>
            </li>
          </Fragment>
        );
      })}
    </ol>
  );
}
