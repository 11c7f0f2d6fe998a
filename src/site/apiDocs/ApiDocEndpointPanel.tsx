import { memo, useState } from 'react';
import { cn } from '#core/cn.ts';
import { titleOf } from '#site/apiDocs/apiDocs.ts';
import { EndpointDetails, type EndpointPanelProps } from '#site/apiDocs/EndpointDetails.tsx';
import { MethodBadge } from '#site/apiDocs/MethodBadge.tsx';
import { Icon } from '#ui/Icon.tsx';

/** One endpoint: its documentation, and a form that tries it. Most of them are never opened. */
export const ApiDocEndpointPanel = memo(function ApiDocEndpointPanel(props: EndpointPanelProps) {
  const { endpoint } = props;
  const [isOpen, setOpen] = useState(false);
  const [wasOpened, setWasOpened] = useState(false);
  return (
    <article
      id={endpoint.id}
      className="scroll-mt-4 rounded-card border border-line bg-surface [contain-intrinsic-height:auto_3.5rem] [content-visibility:auto] max-md:scroll-mt-20"
    >
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => {
          setOpen(!isOpen);
          setWasOpened(true);
        }}
        className="flex min-h-13 w-full flex-wrap items-center gap-x-3 gap-y-1 rounded-card px-4 py-2 text-left hover:bg-surface-muted"
      >
        <MethodBadge method={endpoint.method} />
        <code className="min-w-0 text-small font-semibold break-all">{endpoint.path}</code>
        <span className="min-w-0 flex-1 truncate text-small text-ink-soft max-md:order-last max-md:basis-full">
          {titleOf(endpoint)}
        </span>
        <Icon
          name="solar:alt-arrow-down-linear"
          className={cn('ml-auto size-4 text-ink-faint transition-transform', isOpen && 'rotate-180')}
        />
      </button>
      {wasOpened && <EndpointDetails {...props} isOpen={isOpen} />}
    </article>
  );
});
