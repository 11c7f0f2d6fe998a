import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback, useMemo, useRef, useState } from 'react';
import { PRODUCTS_KEY } from '#catalog/products.ts';
import { isNotFound } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { MUTATIONS_KEY } from '#inventory/stock/stockMutations.ts';
import { STOCKS_KEY } from '#inventory/stock/stocks.ts';
import {
  type Counts,
  countedItems,
  countLines,
  countsOf,
  MOST,
  movedLines,
  type OpnameLine,
} from '#inventory/stockTakes/counting.ts';
import {
  COUNTED_PRODUCTS_KEY,
  STOCK_TAKES_KEY,
  type StockOpname,
  stockOpnameApi,
} from '#inventory/stockTakes/stockTakes.ts';
import { keepUnsaved, readUnsaved } from '#inventory/stockTakes/unsavedCounts.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    disimpan: 'Hasil hitung disimpan',
    gagal: 'Hasil hitung belum tersimpan. Coba lagi.',
    disesuaikan: 'Stok {gudang} sudah disesuaikan',
  },
  en: {
    disimpan: 'Count saved',
    gagal: "The count wasn't saved. Try again.",
    disesuaikan: '{gudang} stock has been adjusted',
  },
} satisfies TextDictionary;

/**
 * A stock take while it is counted. What was typed since the last save stands on the device too, so that
 * neither Back nor a closed app loses it. Several people can count: each sends only what they changed.
 */
export function useCounting(take: StockOpname, onDone: () => void) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const products = useQuery({
    queryKey: [...COUNTED_PRODUCTS_KEY, take.outletId],
    queryFn: () => stockOpnameApi.products(take.outletId),
    // It is compared with what the user saw while counting.
    refetchOnWindowFocus: false,
  });
  const lines = useMemo(() => countLines(products.data?.products ?? []), [products.data]);
  const outletName = products.data?.outlet?.name ?? '';

  const [changes, setShown] = useState(() => readUnsaved(take.id));
  // Scans come faster than the screen is drawn.
  const latest = useRef(changes);
  const saved = useMemo(() => countsOf(take.items), [take.items]);
  const counts = useMemo(() => ({ ...saved, ...changes }), [saved, changes]);
  /** Lines whose stock changed after they were counted, with that count: a new count settles it. */
  const [moved, setMoved] = useState<{ line: OpnameLine; count: string | undefined }[]>([]);
  const [busy, setBusy] = useState<'save' | 'finish'>();

  // Both are the same at each drawing: a list of a hundred rows then draws only the one that changed.
  const keep = useCallback(
    (next: Counts) => {
      latest.current = next;
      setShown(next);
      keepUnsaved(take.id, next);
    },
    [take.id],
  );
  const setCount = useCallback(
    (key: string, count: string) => keep({ ...latest.current, [key]: count }),
    [keep],
  );
  /** One more or one fewer; gives the new number. */
  function step(key: string, by: number): number {
    const count = Number(latest.current[key] ?? saved[key] ?? 0) || 0;
    const next = Math.max(0, Math.min(count + by, MOST));
    setCount(key, String(next));
    return next;
  }

  async function send() {
    const sent = latest.current;
    // Somebody else may have counted other shelves meanwhile.
    const others = countsOf((await stockOpnameApi.get(take.id)).items);
    const save = (now: OpnameLine[]) =>
      stockOpnameApi.update(take.id, countedItems(now, { ...others, ...sent }));
    await save(lines).catch(async (failure) => {
      if (!isNotFound(failure)) throw failure;
      // A product was deleted since it was counted: the rest counts all the same.
      const { data } = await products.refetch({ throwOnError: true });
      await save(countLines(data?.products ?? []));
    });
    await queryClient.invalidateQueries({ queryKey: STOCK_TAKES_KEY });
    keep(Object.fromEntries(Object.entries(latest.current).filter(([key, count]) => sent[key] !== count)));
  }

  async function run(kind: 'save' | 'finish', work: () => Promise<void>) {
    if (busy) return;
    setBusy(kind);
    try {
      await work();
    } catch (failure) {
      toast.error(failureText(failure, t('gagal')));
      await queryClient.invalidateQueries({ queryKey: STOCK_TAKES_KEY });
    }
    setBusy(undefined);
  }

  return {
    products,
    lines,
    outletName,
    counts,
    setCount,
    step,
    hasChanges: Object.keys(changes).length > 0,
    busy,
    moved: moved.map(({ line }) => line),
    /** Reads the stock anew, for what was sold or came in after it was counted. */
    async findMoved() {
      const { data } = await products.refetch();
      const now = movedLines(countLines(data?.products ?? []), { lines, items: take.items, changes });
      const isStill = ({ line, count }: (typeof moved)[number]) =>
        counts[line.key] === count && !now.some(({ key }) => key === line.key);
      setMoved([...moved.filter(isStill), ...now.map((line) => ({ line, count: counts[line.key] }))]);
    },
    save: () =>
      run('save', async () => {
        await send();
        toast.success(t('disimpan'));
      }),
    finish: () =>
      run('finish', async () => {
        await send();
        await stockOpnameApi.submit(take.id);
        await stockOpnameApi.reconcile(take.id);
        for (const queryKey of [
          STOCK_TAKES_KEY,
          COUNTED_PRODUCTS_KEY,
          STOCKS_KEY,
          MUTATIONS_KEY,
          PRODUCTS_KEY,
        ])
          void queryClient.invalidateQueries({ queryKey });
        toast.success(t('disesuaikan', { gudang: outletName }));
        onDone();
      }),
  };
}
