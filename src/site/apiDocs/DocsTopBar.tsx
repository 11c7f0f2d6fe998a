import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { storeToken } from '#site/apiDocs/docsStorage.ts';
import { EnvironmentFields } from '#site/apiDocs/EnvironmentFields.tsx';
import { baseUrlOf, type Environment } from '#site/apiDocs/environment.ts';
import { useFlash } from '#site/apiDocs/useFlash.ts';
import { Button } from '#ui/Button.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';

interface DocsTopBarProps {
  version: string;
  environment: Environment;
  onEnvironment: (environment: Environment) => void;
  token: string;
  onToken: (token: string) => void;
  onClear: () => void;
}

export function DocsTopBar({
  version,
  environment,
  onEnvironment,
  token,
  onToken,
  onClear,
}: DocsTopBarProps) {
  const [isShown, setShown] = useState(false);
  const [isSaved, flashSaved] = useFlash();
  return (
    <header className="flex flex-wrap items-center gap-x-4 gap-y-2 border-b border-line bg-surface px-4 py-2">
      <h1 className="text-section font-bold">Kalvoro API {version}</h1>
      <EnvironmentFields
        value={environment}
        onChange={(next) => {
          if (next.env !== environment.env) flashSaved(undefined);
          onEnvironment(next);
        }}
      />
      <code className="min-w-0 flex-1 truncate text-caption text-ink-soft max-md:basis-full">
        {baseUrlOf(environment)}
      </code>
      <div className="flex min-w-0 flex-wrap items-center gap-2 max-md:w-full">
        <label className="flex min-w-0 max-md:w-full items-center gap-2 text-small font-medium text-ink-soft">
          Token
          <input
            type={isShown ? 'text' : 'password'}
            autoComplete="off"
            value={token}
            onChange={(event) => onToken(event.target.value)}
            placeholder="Paste Bearer token..."
            className={cn(inputClass, 'md:w-52')}
          />
        </label>
        <Button small onClick={() => setShown(!isShown)}>
          {isShown ? 'Hide' : 'Show'}
        </Button>
        <Button
          small
          onClick={() => {
            storeToken(environment.env, token);
            flashSaved(true);
          }}
        >
          {isSaved ? 'Saved!' : 'Save'}
        </Button>
        <Button
          small
          onClick={() => {
            flashSaved(undefined);
            onClear();
          }}
        >
          Clear
        </Button>
      </div>
    </header>
  );
}
