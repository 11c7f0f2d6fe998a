import { Badge } from '#ui/Badge.tsx';

interface ResponseStatusProps {
  response: { statusCode: number | 'Error'; isOk: boolean; elapsed: number };
}

export function ResponseStatus({ response: { statusCode, isOk, elapsed } }: ResponseStatusProps) {
  return (
    <span className="inline-flex items-center gap-2">
      <Badge variant={isOk ? 'success' : 'danger'} label={statusCode} />{' '}
      <span className="numeric text-small text-ink-soft">{elapsed}ms</span>
    </span>
  );
}
