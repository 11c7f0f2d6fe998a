import { cn } from '#core/cn.ts';
import { renderJsonHtml } from '#site/apiDocs/docsHtml.ts';
import { Markup } from '#site/apiDocs/Markup.tsx';

interface CodeBlockProps {
  /** JSON to be coloured; without it `text` shows as it is. */
  json?: unknown;
  text?: string;
  isError?: boolean;
}

export function CodeBlock({ json, text, isError }: CodeBlockProps) {
  return (
    <pre
      // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, and must do so by keyboard too
      tabIndex={0}
      className={cn(
        'max-h-120 overflow-auto rounded-control border border-line bg-surface-muted p-3 font-mono text-caption',
        isError && 'whitespace-pre-wrap text-danger',
      )}
    >
      {json === undefined ? text : <Markup html={renderJsonHtml(json)} />}
    </pre>
  );
}
