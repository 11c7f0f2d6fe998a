import type { ReactNode } from 'react';

/** The number of a document goes to the next line whole: broken at its hyphens it reads as two. */
export function withWholeNumbers(title: ReactNode): ReactNode {
  if (typeof title !== 'string') return title;
  return title.split(/(\S*\d-\d\S*)/).map((part, index) =>
    index % 2 === 0 ? (
      part
    ) : (
      <span key={index} className="inline-block max-w-full">
        {part}
      </span>
    ),
  );
}
