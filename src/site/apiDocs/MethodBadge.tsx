import { cn } from '#core/cn.ts';

export function MethodBadge({ method, isShort }: { method: string; isShort?: boolean }) {
  return (
    <span
      className={cn(
        'inline-flex h-5 shrink-0 items-center justify-center rounded-control px-1.5 font-mono text-caption font-bold',
        isShort && 'w-13',
        `m-${method.toLowerCase()}`,
      )}
    >
      {isShort && method === 'DELETE' ? 'DEL' : method}
    </span>
  );
}
