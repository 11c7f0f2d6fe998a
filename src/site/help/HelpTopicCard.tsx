import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import type { Translate } from '#core/lang.tsx';
import { type HelpTopic, splitNames } from '#site/help/help.ts';
import type { HELP_TEXTS } from '#site/help/helpTexts.ts';
import { Icon } from '#ui/Icon.tsx';

interface HelpTopicCardProps {
  topic: HelpTopic;
  t: Translate<keyof typeof HELP_TEXTS.id>;
}

export function HelpTopicCard({ topic, t }: HelpTopicCardProps) {
  const { id, title, route, summary, steps = [], details, caution, tips } = topic;
  return (
    <article
      id={id}
      className="scroll-mt-18 rounded-card border border-line bg-surface p-4 shadow-card md:p-6"
    >
      <div className="flex items-start justify-between gap-3">
        <h3 className="text-section">{title}</h3>
        {route && (
          <a
            href={route}
            className="-my-3 flex min-h-11 shrink-0 items-center gap-1 text-small font-semibold text-accent"
          >
            {t('bukaHalaman')}
            <Icon name="solar:arrow-right-up-linear" className="size-4" />
          </a>
        )}
      </div>
      <p className="mt-1 text-ink-soft">
        <Line text={summary} />
      </p>
      {steps.length > 0 && (
        <>
          <h4 className="mt-4 text-small font-semibold">{t('langkah')}</h4>
          <ol className="mt-2 space-y-2">
            {steps.map((step, i) => (
              <li key={step} className="flex gap-3">
                <span className="numeric flex size-6 shrink-0 items-center justify-center rounded-full bg-accent-soft text-caption font-bold text-accent">
                  {i + 1}
                </span>
                <span className="min-w-0 pt-0.5">
                  <Line text={step} />
                </span>
              </li>
            ))}
          </ol>
        </>
      )}
      <Box lines={details} className="bg-surface-muted" label={t('detailPenting')} />
      <Box
        lines={caution}
        className="bg-warning-soft text-warning"
        label={
          <>
            <Icon name="solar:danger-triangle-bold" className="size-4" />
            {t('peringatan')}
          </>
        }
      />
      <Box
        lines={tips}
        className="bg-accent-soft"
        label={
          <>
            <Icon name="solar:lightbulb-bold" className="size-4 text-accent" />
            {t('tips')}
          </>
        }
      />
    </article>
  );
}

interface BoxProps {
  lines?: string[];
  label: ReactNode;
  className: string;
}

function Box({ lines = [], label, className }: BoxProps) {
  if (lines.length === 0) return null;
  return (
    <div className={cn('mt-4 rounded-control px-4 py-3', className)}>
      <h4 className="flex items-center gap-1.5 text-small font-semibold">{label}</h4>
      <ul className="mt-1.5 list-disc pl-4">
        {lines.map((line) => (
          <li key={line}>
            <Line text={line} />
          </li>
        ))}
      </ul>
    </div>
  );
}

const Line = ({ text }: { text: string }) =>
  splitNames(text).map((piece, i) =>
    i % 2 ? (
      <b key={i} className="font-semibold">
        {piece}
      </b>
    ) : (
      piece
    ),
  );
