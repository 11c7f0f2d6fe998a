import type { ReactNode } from 'react';

/** A row's second line: parts set apart by dots. Each stays whole, and the dot of one that begins a line is cut off. */
export function DottedParts({ parts }: { parts: ReactNode[] }) {
  const shown = parts.filter((part) => part || part === 0);
  if (shown.length === 0) return null;
  return (
    <span className="numeric mt-0.5 block overflow-hidden text-small in-[td]:mt-0 font-normal text-ink-soft">
      <span className="-ml-2.5 flex flex-wrap">
        {shown.map((part, index) => (
          <span
            key={index}
            className="relative pl-2.5 wrap-anywhere before:absolute before:left-0.75 before:content-['·']"
          >
            {part}
          </span>
        ))}
      </span>
    </span>
  );
}
