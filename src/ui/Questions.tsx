import { cn } from '#core/cn.ts';
import { Icon } from '#ui/Icon.tsx';

interface QuestionsProps {
  questions: { question: string; answer: string }[];
  className?: string;
}

/** Questions that open their answers, also before the page's script runs. */
export function Questions({ questions, className }: QuestionsProps) {
  return (
    <div className={cn('divide-y divide-line', className)}>
      {questions.map(({ question, answer }) => (
        <details key={question} className="group">
          <summary className="flex min-h-12 items-center justify-between gap-3 py-3 text-section [&::-webkit-details-marker]:hidden">
            {question}
            <Icon
              name="solar:alt-arrow-down-linear"
              className="text-ink-faint transition-transform group-open:rotate-180"
            />
          </summary>
          <p className="pb-4 text-ink-soft">{answer}</p>
        </details>
      ))}
    </div>
  );
}
