import { useMemo, useState } from 'react';
import { cn } from '#core/cn.ts';
import { CodeBlock } from '#site/apiDocs/CodeBlock.tsx';
import { CopyButton } from '#site/apiDocs/CopyButton.tsx';
import type { ApiDocEnv } from '#site/apiDocs/environment.ts';
import { MethodBadge } from '#site/apiDocs/MethodBadge.tsx';
import { ResponseStatus } from '#site/apiDocs/ResponseStatus.tsx';
import type { LastResponse } from '#site/apiDocs/tryRequest.ts';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';

interface LastResponsePanelProps {
  env: ApiDocEnv;
  response: LastResponse | undefined;
  onToken: (token: string) => void;
}

function parsedOrNone(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

/** A column of its own on the widest screens, and a drawer at the foot of the others. */
export function LastResponsePanel({ env, response, onToken }: LastResponsePanelProps) {
  const [isOpen, setOpen] = useState(false);
  const json = useMemo(() => parsedOrNone(response?.raw ?? ''), [response]);
  return (
    <aside
      aria-label="Last Response"
      className="flex shrink-0 flex-col border-line bg-surface max-xl:border-t max-md:sticky max-md:bottom-0 max-md:z-10 xl:w-84 xl:border-l"
    >
      <button
        type="button"
        aria-expanded={isOpen}
        onClick={() => setOpen(!isOpen)}
        className="flex min-h-11 items-center gap-2 px-4 font-semibold xl:hidden"
      >
        Last Response
        {response && !isOpen && <ResponseStatus response={response} />}
        <Icon
          name="solar:alt-arrow-up-linear"
          className={cn('ml-auto size-4 text-ink-faint transition-transform', isOpen && 'rotate-180')}
        />
      </button>
      <div
        className={cn(
          'flex min-h-0 flex-col gap-3 overflow-y-auto p-4 max-xl:max-h-[50dvh] max-xl:pt-0',
          !isOpen && 'max-xl:hidden',
        )}
      >
        <h2 className="text-section max-xl:hidden">Last Response</h2>
        {response ? (
          <>
            <div className="flex flex-wrap items-center gap-2">
              <MethodBadge method={response.method} />
              <code className="text-small break-all">{response.path}</code>
              <ResponseStatus response={response} />
            </div>
            <CodeBlock json={json} text={response.raw} isError={response.isError} />
            <div className="flex flex-wrap gap-2">
              <CopyButton text={json === undefined ? response.raw : JSON.stringify(json, null, 2)} />
              {response.accessToken && response.env === env && (
                <Button small onClick={() => onToken(response.accessToken!)}>
                  Use this accessToken
                </Button>
              )}
            </div>
          </>
        ) : (
          <p className="text-ink-soft">Send a request from Try It to see the response here</p>
        )}
      </div>
    </aside>
  );
}
