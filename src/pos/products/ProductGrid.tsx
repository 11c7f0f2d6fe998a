import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { useCartQuantities } from '#pos/cart/useCartQuantities.ts';
import { ProductCard, ProductCardText } from '#pos/products/ProductCard.tsx';
import type { GridRow } from '#pos/products/posCatalog.ts';

const MIN_TILE = 130;
const GAP = 12;
/** The name and the price under the picture, in the letters that most phones have. */
const TEXT_HEIGHT = 72;
const BORDERS = 2;
/** Two wide tiles in a row get flatter pictures: a phone then shows six products instead of four. */
const pictureShape = (columns: number) => (columns <= 2 ? 4 / 3 : 1);

/** The shape of the grid while the products load. */
export function ProductGridPlaceholder() {
  return (
    <div
      aria-busy
      className="grid animate-pulse grid-cols-[repeat(auto-fill,minmax(130px,1fr))] gap-3 overflow-hidden p-3"
    >
      {Array.from({ length: 12 }, (_, tile) => (
        <div key={tile} className="rounded-control bg-surface-sunken pb-[74px]">
          <div className="aspect-4/3 md:aspect-square" />
        </div>
      ))}
    </div>
  );
}

/** All rows are equally tall. */
function layTiles(width: number, textHeight: number) {
  const columns = Math.max(1, Math.floor((width + GAP) / (MIN_TILE + GAP)));
  const tile = (width - GAP * (columns - 1)) / columns;
  return { columns, rowHeight: (tile - BORDERS) / pictureShape(columns) + textHeight + BORDERS + GAP };
}

/** How the tiles lie, and which rows of them are in sight, with one more on either side. */
function useVisibleRows(
  scroller: RefObject<HTMLDivElement | null>,
  sample: RefObject<HTMLDivElement | null>,
  tileCount: number,
) {
  const [view, setView] = useState({ width: 0, textHeight: TEXT_HEIGHT, first: 0, last: 0 });
  const { columns, rowHeight } = layTiles(view.width, view.textHeight);
  const rowCount = view.width > 0 ? Math.ceil(tileCount / columns) : 0;

  useLayoutEffect(() => {
    const element = scroller.current!;
    const look = () => {
      const width = element.clientWidth - 2 * GAP;
      const { scrollTop, clientHeight } = element;
      const textHeight = sample.current!.offsetHeight;
      const height = layTiles(width, textHeight).rowHeight;
      const first = Math.max(0, Math.floor(scrollTop / height) - 1);
      const last = Math.ceil((scrollTop + clientHeight) / height) + 1;
      // The screen is drawn anew only when another row comes into sight.
      setView((before) =>
        before.width === width &&
        before.textHeight === textHeight &&
        before.first === first &&
        before.last === last
          ? before
          : { width, textHeight, first, last },
      );
    };
    look();
    const observer = new ResizeObserver(look);
    observer.observe(element);
    // A phone's larger letters may come later than the page.
    observer.observe(sample.current!);
    element.addEventListener('scroll', look, { passive: true });
    return () => {
      observer.disconnect();
      element.removeEventListener('scroll', look);
    };
  }, [scroller, sample]);

  return {
    columns,
    rowHeight,
    textHeight: view.textHeight,
    rowCount,
    first: Math.min(view.first, rowCount),
    last: Math.min(view.last, rowCount),
  };
}

interface ProductGridProps {
  rows: GridRow[];
  /** What the rows were chosen by: another choice is read from its top. */
  choice: string;
  isPreOrder: boolean;
  onPress: (row: GridRow) => void;
}

/** The tiles, of which only those in sight are drawn: a shop may sell thousands of things. */
export function ProductGrid({ rows, choice, isPreOrder, onPress }: ProductGridProps) {
  const scroller = useRef<HTMLDivElement>(null);
  const sample = useRef<HTMLDivElement>(null);
  const view = useVisibleRows(scroller, sample, rows.length);
  const { columns, rowHeight, rowCount, first, last } = view;
  // Read here, so that a tap draws the cards anew and nothing around them.
  const quantities = useCartQuantities();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the choice is what moves the grid
  useLayoutEffect(() => {
    scroller.current!.scrollTop = 0;
  }, [choice]);

  return (
    <div
      ref={scroller}
      className="relative min-h-0 flex-1 overflow-y-auto overscroll-contain px-3 pt-3 contain-strict"
    >
      <div ref={sample} aria-hidden className="invisible absolute">
        <ProductCardText name={'A\nA'} price="Rp" />
      </div>
      <div style={{ height: rowCount * rowHeight }}>
        <div
          className="grid gap-3"
          style={{
            transform: `translateY(${first * rowHeight}px)`,
            gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`,
            ['--picture-shape' as string]: pictureShape(columns),
            ['--text-height' as string]: `${view.textHeight}px`,
          }}
        >
          {rows.slice(first * columns, last * columns).map((row, tile) => (
            // By its place: another search fills the tiles anew, which is faster than making new ones.
            <ProductCard
              key={first * columns + tile}
              row={row}
              qtyInCart={quantities.get(row.id) ?? 0}
              isPreOrder={isPreOrder}
              onPress={onPress}
            />
          ))}
        </div>
      </div>
    </div>
  );
}
