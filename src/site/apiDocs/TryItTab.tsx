import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { escapeHtml } from '#core/escapeHtml.ts';
import type { ApiDocEndpoint } from '#site/apiDocs/apiDocs.ts';
import { Markup } from '#site/apiDocs/Markup.tsx';
import { MethodBadge } from '#site/apiDocs/MethodBadge.tsx';
import { ResponseStatus } from '#site/apiDocs/ResponseStatus.tsx';
import { TryFields } from '#site/apiDocs/TryFields.tsx';
import { TryResponseBox } from '#site/apiDocs/TryResponseBox.tsx';
import { PATH_PARAM } from '#site/apiDocs/tryForm.ts';
import type { TryIt } from '#site/apiDocs/useTryIt.ts';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Tabs } from '#ui/Tabs.tsx';

const JSON_PLACEHOLDER = 'Paste or type JSON payload here...\n{\n  "name": "Example"\n}';

interface TryItTabProps {
  endpoint: ApiDocEndpoint;
  tryIt: TryIt;
  onToken: (token: string) => void;
}

/** A form made of an endpoint's documentation, which sends a real request. */
export function TryItTab({ endpoint: { method, path, presets = [] }, tryIt, onToken }: TryItTabProps) {
  const [preset, setPreset] = useState('');
  const { form, mode, hint, response } = tryIt;
  const pathHtml = escapeHtml(path).replace(PATH_PARAM, '<b class="dr-key">$&</b>');
  return (
    <div className="flex flex-col gap-4">
      {presets.length > 0 && (
        <FormField label="Example">
          <select
            value={preset}
            onChange={(event) => {
              setPreset(event.target.value);
              const chosen = presets[Number(event.target.value)];
              if (event.target.value && chosen) tryIt.loadPreset(chosen.body);
            }}
            className={cn(inputClass, 'md:max-w-80')}
          >
            <option value="">Select example</option>
            {presets.map(({ label }, i) => (
              <option key={label} value={i}>
                {label}
              </option>
            ))}
          </select>
        </FormField>
      )}
      <div className="flex flex-wrap items-center gap-2">
        <Button small onClick={tryIt.save}>
          Save Payload
        </Button>
        <Button small onClick={tryIt.resetToExample}>
          Reset to Example
        </Button>
        <Button small onClick={tryIt.emptyAll}>
          Clear All
        </Button>
        <span role="status" className={cn('text-small', hint?.isSaved ? 'text-success' : 'text-ink-soft')}>
          {hint?.text}
        </span>
      </div>
      <div className="flex items-center gap-2 rounded-control bg-surface-muted px-3 py-2 font-mono text-small break-all">
        <MethodBadge method={method} />
        <Markup html={pathHtml} />
      </div>
      <TryFields
        title="Path Parameters"
        fields={form.pathParams.map((name) => ({
          name,
          type: 'string',
          isRequired: true,
          placeholder: `Enter ${name}...`,
        }))}
        tryIt={tryIt}
      />
      <TryFields title="Query Parameters" fields={form.query} tryIt={tryIt} />
      {form.body.length > 0 && (
        <TryFields title="Request Body" fields={mode === 'fields' ? form.body : []} tryIt={tryIt}>
          <Tabs
            options={[
              { value: 'fields', label: 'Fields' },
              { value: 'json', label: 'JSON' },
            ]}
            value={mode}
            onChange={tryIt.switchMode}
          />
          {mode === 'json' && (
            <div>
              <textarea
                aria-label="JSON"
                rows={10}
                spellCheck={false}
                value={tryIt.json}
                onChange={(event) => tryIt.setJson(event.target.value)}
                placeholder={JSON_PLACEHOLDER}
                aria-invalid={tryIt.isInvalid}
                className={cn(inputClass, 'font-mono')}
              />
              {tryIt.isInvalid && (
                <p role="alert" className="mt-1 text-caption text-danger">
                  Invalid JSON. Please fix before sending
                </p>
              )}
            </div>
          )}
        </TryFields>
      )}
      {!tryIt.hasFields && <p className="text-ink-soft">No parameters required</p>}
      <div className="flex items-center gap-3">
        <Button look="primary" busy={tryIt.isSending} onClick={tryIt.send}>
          {tryIt.isSending ? 'Sending...' : 'Send'}
        </Button>
        {response && <ResponseStatus response={response} />}
      </div>
      <TryResponseBox response={response} onToken={onToken} />
    </div>
  );
}
