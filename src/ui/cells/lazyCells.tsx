import { useEffect } from 'react';
import { lazyPart } from '#ui/lazyPart.tsx';
import { useMinWidth } from '#ui/useMinWidth.ts';

const empty = <div className="h-10" />;
export const ComboCell = lazyPart(async () => (await import('#ui/cells/ComboCell.tsx')).ComboCell, empty);
export const TextCell = lazyPart(async () => (await import('#ui/cells/TextCell.tsx')).TextCell, empty);
export const MoneyCell = lazyPart(async () => (await import('#ui/cells/MoneyCell.tsx')).MoneyCell, empty);

/** For a table that is edited in its cells: loads them while its rows are being read. Phones show cards, without any. */
export function useCells(): void {
  const isWide = useMinWidth('md');
  useEffect(() => {
    if (isWide) for (const cell of [ComboCell, TextCell, MoneyCell]) cell.preload();
  }, [isWide]);
}
