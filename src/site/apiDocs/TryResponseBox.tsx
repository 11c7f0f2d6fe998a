import { CodeBlock } from '#site/apiDocs/CodeBlock.tsx';
import { CopyButton } from '#site/apiDocs/CopyButton.tsx';
import type { TryResponse } from '#site/apiDocs/tryRequest.ts';
import { Button } from '#ui/Button.tsx';

interface TryResponseBoxProps {
  response: TryResponse | undefined;
  onToken: (token: string) => void;
}

export function TryResponseBox({ response, onToken }: TryResponseBoxProps) {
  if (!response)
    return (
      <p className="rounded-control border border-line bg-surface-muted p-4 text-center text-ink-faint">
        Response will appear here
      </p>
    );
  const { parsedJson, rawText, isError, accessToken } = response;
  const text = parsedJson === null ? rawText : JSON.stringify(parsedJson, null, 2);
  return (
    <div className="flex flex-col gap-2">
      <div className="flex items-center justify-between">
        <h4 className="font-semibold">{isError ? 'Error' : 'Response'}</h4>
        {text && <CopyButton text={text} />}
      </div>
      <CodeBlock json={parsedJson ?? undefined} text={rawText} isError={isError} />
      {accessToken && (
        <Button className="self-start" onClick={() => onToken(accessToken)}>
          Use this accessToken
        </Button>
      )}
    </div>
  );
}
