import { cn } from '#core/cn.ts';

const cardClass = 'overflow-hidden rounded-card border border-line bg-surface shadow-card';

/** A phone's list before its rows have come. */
export function CardShapes() {
  return (
    <div aria-busy className={cardClass}>
      {Array.from({ length: 6 }, (_, row) => (
        <div key={row} className="border-t border-line first:border-t-0">
          <div className="flex h-17 animate-pulse flex-col justify-center gap-2.5 px-4">
            <span className="h-3.5 w-1/2 rounded-full bg-surface-sunken" />
            <span className="h-3 w-3/4 rounded-full bg-surface-sunken" />
          </div>
        </div>
      ))}
    </div>
  );
}

/** A table before it knows its columns. */
export function TableShape() {
  return (
    <div aria-busy className={cardClass}>
      <div className="h-10 bg-surface-muted" />
      {Array.from({ length: 10 }, (_, row) => (
        <div
          key={row}
          className="flex h-12 animate-pulse items-center justify-between border-t border-line px-5"
        >
          <span className="h-3.5 w-1/4 rounded-full bg-surface-sunken" />
          <span className="h-3.5 w-1/6 rounded-full bg-surface-sunken" />
        </div>
      ))}
    </div>
  );
}

export const gridClass = 'grid grid-cols-[repeat(auto-fill,minmax(19rem,1fr))] gap-4';

/** A wide screen's cards before their rows have come. */
export function GridShape() {
  return (
    <div aria-busy className={gridClass}>
      {Array.from({ length: 6 }, (_, card) => (
        <div key={card} className={cn(cardClass, 'flex h-32 animate-pulse flex-col gap-2.5 p-4')}>
          <span className="h-3.5 w-1/2 rounded-full bg-surface-sunken" />
          <span className="h-3 w-3/4 rounded-full bg-surface-sunken" />
        </div>
      ))}
    </div>
  );
}
