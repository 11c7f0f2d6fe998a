import { useState } from 'react';
import type { ApiDocEndpoint } from '#site/apiDocs/apiDocs.ts';
import { DocsTab } from '#site/apiDocs/DocsTab.tsx';
import { storeSession } from '#site/apiDocs/docsStorage.ts';
import type { Environment } from '#site/apiDocs/environment.ts';
import { TryItTab } from '#site/apiDocs/TryItTab.tsx';
import type { LastResponse } from '#site/apiDocs/tryRequest.ts';
import { useTryIt } from '#site/apiDocs/useTryIt.ts';
import { Badge } from '#ui/Badge.tsx';
import { Tabs } from '#ui/Tabs.tsx';

export interface EndpointPanelProps {
  endpoint: ApiDocEndpoint;
  environment: Environment;
  onResponse: (response: LastResponse) => void;
}

/** What an open panel shows. It stays while the panel is closed, with its tab and its answer. */
export function EndpointDetails(props: EndpointPanelProps & { isOpen: boolean }) {
  const { endpoint, environment, isOpen } = props;
  const { auth, description, contentType } = endpoint;
  const [tab, setTab] = useState<'docs' | 'try'>('docs');
  const tryIt = useTryIt(props);

  function takeToken(token: string) {
    storeSession(environment.env, token);
    dispatchEvent(new CustomEvent('docs-set-token', { detail: token }));
  }

  if (!isOpen) return null;
  return (
    <div className="flex flex-col gap-4 border-t border-line p-4">
      <dl className="grid grid-cols-[auto_1fr] items-center gap-x-4 gap-y-2 text-small">
        <dt className="text-ink-soft">Authentication</dt>
        <dd className="flex flex-wrap items-center gap-2">
          {auth === 'Public' ? (
            <>
              <Badge variant="success" label="Public" /> No authentication required
            </>
          ) : (
            <>
              <Badge variant="info" label="Bearer Token" /> {'Header: Authorization: Bearer <token>'}
            </>
          )}
        </dd>
        {contentType && (
          <>
            <dt className="text-ink-soft">Content-Type</dt>
            <dd>
              <code>{contentType}</code>
            </dd>
          </>
        )}
      </dl>
      {description && <p>{description}</p>}
      <Tabs
        options={[
          { value: 'docs', label: 'Docs' },
          { value: 'try', label: '▶ Try It' },
        ]}
        value={tab}
        onChange={setTab}
      />
      {tab === 'docs' ? (
        <DocsTab endpoint={endpoint} />
      ) : (
        <TryItTab endpoint={endpoint} tryIt={tryIt} onToken={takeToken} />
      )}
    </div>
  );
}
