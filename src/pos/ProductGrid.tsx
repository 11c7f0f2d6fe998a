import { useVirtualizer } from '@tanstack/react-virtual';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ProductCard } from '#pos/ProductCard.tsx';
import type { GridRow } from '#pos/posCatalog.ts';
import { useMinWidth } from '#ui/useMinWidth.ts';

const MIN_TILE = 130;
const GAP = 12;
/** The name and the price under the picture, with the borders. */
const TEXT_HEIGHT = 74;
/** Flatter pictures on phones, so that six products are in sight instead of four. */
const PICTURE_SHAPE = { phone: 3 / 4, wide: 1 };

const GRID = 'grid grid-cols-[repeat(auto-fill,minmax(130px,1fr))] gap-3';

/** The shape of the grid while the products load. */
export function ProductGridPlaceholder() {
  return (
    <div aria-busy className={`${GRID} animate-pulse overflow-hidden p-3`}>
      {Array.from({ length: 12 }, (_, tile) => (
        <div key={tile} className="rounded-control bg-surface-sunken pb-[74px]">
          <div className="aspect-4/3 md:aspect-square" />
        </div>
      ))}
    </div>
  );
}

interface ProductGridProps {
  rows: GridRow[];
  /** What the rows were chosen by: another choice is read from its top. */
  choice: string;
  /** How many of each product the cart holds. */
  quantities: ReadonlyMap<string, number>;
  onAdd: (row: GridRow) => void;
}

/** The tiles, of which only those in sight are drawn: a shop may sell thousands of things. */
export function ProductGrid({ rows, choice, quantities, onAdd }: ProductGridProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const [width, setWidth] = useState(0);
  useLayoutEffect(() => {
    const element = scroller.current!;
    const measure = () => setWidth(element.clientWidth - 2 * GAP);
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(element);
    return () => observer.disconnect();
  }, []);

  const columns = Math.max(1, Math.floor((width + GAP) / (MIN_TILE + GAP)));
  const tileWidth = (width - GAP * (columns - 1)) / columns;
  const shape = PICTURE_SHAPE[useMinWidth('md') ? 'wide' : 'phone'];
  const height = Math.round((tileWidth - 2) * shape) + TEXT_HEIGHT + GAP;
  const virtualizer = useVirtualizer({
    count: width > 0 ? Math.ceil(rows.length / columns) : 0,
    getScrollElement: () => scroller.current,
    estimateSize: () => height,
    paddingStart: GAP,
    overscan: 1,
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another width gives the rows another height
  useLayoutEffect(() => virtualizer.measure(), [height]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the choice is what moves the grid
  useEffect(() => {
    scroller.current!.scrollTop = 0;
  }, [choice]);

  return (
    <div ref={scroller} className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-3">
      <div className="relative" style={{ height: virtualizer.getTotalSize() }}>
        {virtualizer.getVirtualItems().map(({ key, index, start }) => (
          <div
            key={key}
            className="absolute inset-x-0 top-0 grid gap-3"
            style={{
              transform: `translateY(${start}px)`,
              gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
            }}
          >
            {rows.slice(index * columns, (index + 1) * columns).map((row) => (
              <ProductCard key={row.id} row={row} qtyInCart={quantities.get(row.id) ?? 0} onAdd={onAdd} />
            ))}
          </div>
        ))}
      </div>
    </div>
  );
}
