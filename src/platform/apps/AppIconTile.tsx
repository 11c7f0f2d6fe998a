import { useState } from 'react';
import { cn } from '#core/cn.ts';

interface AppIconTileProps {
  url: string | null | undefined;
  name: string;
  className?: string;
}

/** An app's icon, or the first letter of its name while it has none that can be shown. */
export function AppIconTile({ url, name, className }: AppIconTileProps) {
  const [broken, setBroken] = useState<string>();
  const box = cn('size-10 shrink-0 rounded-control', className);
  if (url && url !== broken)
    return <img src={url} alt="" onError={() => setBroken(url)} className={cn(box, 'object-contain')} />;
  return (
    <span
      aria-hidden
      className={cn(
        box,
        'flex items-center justify-center bg-success-soft text-section font-bold text-success',
      )}
    >
      {name.trim().charAt(0).toUpperCase() || '?'}
    </span>
  );
}
