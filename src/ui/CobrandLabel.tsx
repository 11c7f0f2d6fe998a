import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { useCustomApp } from '#core/customApp.ts';

/** Names the store that a branded app was made for. */
export function CobrandLabel({ className }: { className?: string }) {
  const app = useCustomApp();
  const [logoBroken, setLogoBroken] = useState(false);
  const identity = app.kind === 'custom' ? app.identity : null;
  if (!identity) return null;
  return (
    <span
      className={cn(
        'inline-flex items-center gap-2 rounded-full border border-line bg-surface px-3 py-1 text-small text-ink-soft',
        className,
      )}
    >
      khusus
      {identity.logoUrl && !logoBroken && (
        <img
          src={identity.logoUrl}
          alt=""
          className="size-5 rounded-full object-cover"
          onError={() => setLogoBroken(true)}
        />
      )}
      <b className="text-ink">{identity.brandName}</b>
    </span>
  );
}
