import { Fragment } from 'react';
import { cn } from '#core/cn.ts';

interface StepBarProps {
  labels: string[];
  /** Counted from 0. */
  current: number;
  /** The steps can be pressed, up to this one. */
  furthest?: number;
  onStep?: (step: number) => void;
}

/** How far one has come. */
export function StepBar({ labels, current, furthest = current, onStep }: StepBarProps) {
  return (
    <ol className="flex items-center gap-2">
      {labels.map((label, step) => {
        const isDone = step < current;
        const content = (
          <>
            <span
              className={cn(
                'flex size-8 items-center justify-center rounded-full border-2 border-line',
                step === current && 'border-success',
                isDone && 'border-success-soft bg-success-soft',
                // Where steps can be pressed the current one stands out, elsewhere those that are done.
                (onStep ? step === current : isDone) && 'border-success bg-success text-on-accent',
              )}
            >
              {isDone && !onStep ? '✓' : step + 1}
            </span>
            <span className="max-md:sr-only">{label}</span>
          </>
        );
        const className = cn(
          'flex items-center gap-2 text-small font-semibold',
          step <= current ? 'text-success' : 'text-ink-soft',
        );
        return (
          <Fragment key={label}>
            {step > 0 && (
              <li aria-hidden className={cn('h-0.5 flex-1', step <= current ? 'bg-success' : 'bg-line')} />
            )}
            <li aria-current={step === current ? 'step' : undefined} className={className}>
              {onStep ? (
                <button
                  type="button"
                  disabled={step > furthest}
                  onClick={() => onStep(step)}
                  className={cn(className, 'relative after:absolute after:-inset-1.5 disabled:opacity-50')}
                >
                  {content}
                </button>
              ) : (
                content
              )}
            </li>
          </Fragment>
        );
      })}
    </ol>
  );
}
