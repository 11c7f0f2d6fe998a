import type { ReactNode } from 'react';

export type IllustrationName = 'empty' | 'search' | 'success' | 'building';

const STROKE = {
  fill: 'none',
  stroke: 'currentColor',
  strokeLinecap: 'round',
  strokeLinejoin: 'round',
} as const;

const LINES = { ...STROKE, strokeWidth: 5, opacity: 0.22 } as const;

const DRAWINGS: Record<IllustrationName, ReactNode> = {
  empty: (
    <>
      <rect
        x="52"
        y="14"
        width="62"
        height="82"
        rx="9"
        transform="rotate(8 83 55)"
        fill="currentColor"
        opacity="0.14"
      />
      <rect x="42" y="16" width="64" height="84" rx="9" className="fill-surface" />
      <rect x="42" y="16" width="64" height="84" rx="9" {...STROKE} strokeWidth="2.5" opacity="0.55" />
      <path d="M55 36h24M55 51h38M55 66h30" {...LINES} />
      <circle cx="106" cy="92" r="17" className="fill-surface" />
      <circle cx="106" cy="92" r="14" fill="currentColor" />
      <path d="M106 85.5v13M99.5 92h13" className="stroke-surface" strokeWidth="3" strokeLinecap="round" />
    </>
  ),
  search: (
    <>
      <rect x="38" y="16" width="64" height="84" rx="9" className="fill-surface" />
      <rect x="38" y="16" width="64" height="84" rx="9" {...STROKE} strokeWidth="2.5" opacity="0.55" />
      <path d="M51 36h36M51 51h24" {...LINES} />
      <path d="M109 88l14 14" {...STROKE} strokeWidth="8" />
      <circle cx="96" cy="75" r="21" className="fill-surface" />
      <circle cx="96" cy="75" r="18" fill="currentColor" opacity="0.1" />
      <circle cx="96" cy="75" r="18" {...STROKE} strokeWidth="4" />
      <path d="M96 68v14M89 75h14" {...STROKE} strokeWidth="3" opacity="0.4" />
    </>
  ),
  success: (
    <>
      <circle cx="80" cy="60" r="46" fill="currentColor" opacity="0.12" />
      <circle cx="80" cy="60" r="32" fill="currentColor" />
      <path
        d="M66 61l10 10 19-21"
        className="fill-none stroke-surface"
        strokeWidth="6"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
      <path
        d="M28 16c1.2 6.2 2.8 7.8 9 9-6.2 1.2-7.8 2.8-9 9-1.2-6.2-2.8-7.8-9-9 6.2-1.2 7.8-2.8 9-9z"
        fill="currentColor"
        opacity="0.7"
      />
      <circle cx="134" cy="38" r="4" fill="currentColor" opacity="0.5" />
      <circle cx="142" cy="56" r="2.5" fill="currentColor" opacity="0.35" />
    </>
  ),
  building: (
    <>
      <rect x="26" y="14" width="108" height="88" rx="10" className="fill-surface" />
      <path d="M26 32V24a10 10 0 0 1 10-10h88a10 10 0 0 1 10 10v8z" fill="currentColor" opacity="0.16" />
      <rect x="26" y="14" width="108" height="88" rx="10" {...STROKE} strokeWidth="2.5" opacity="0.55" />
      <circle cx="38" cy="23" r="2.8" fill="currentColor" opacity="0.7" />
      <circle cx="47" cy="23" r="2.8" fill="currentColor" opacity="0.4" />
      <circle cx="80" cy="67" r="27" fill="currentColor" opacity="0.1" />
      {[0, 45, 90, 135, 180, 225, 270, 315].map((turn) => (
        <path key={turn} d="M80 53v-6" transform={`rotate(${turn} 80 67)`} {...STROKE} strokeWidth="6" />
      ))}
      <circle cx="80" cy="67" r="11" {...STROKE} strokeWidth="6" />
    </>
  ),
};

interface IllustrationProps {
  name?: IllustrationName;
  /** Sets the width and the colour. */
  className?: string;
}

/** Line drawings in the colour of the text around them; decoration only. */
export function Illustration({ name = 'empty', className = 'w-40' }: IllustrationProps) {
  return (
    <svg viewBox="0 0 160 128" role="img" aria-hidden className={className}>
      <ellipse cx="80" cy="117" rx="44" ry="5" fill="currentColor" opacity="0.1" />
      {DRAWINGS[name]}
    </svg>
  );
}
