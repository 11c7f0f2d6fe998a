import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useState } from 'react';
import { outboxCount, outboxOwn } from '#offline/browserDb.ts';
import { useOnline } from '#offline/connectivity.tsx';
import { flushOfflineSales } from '#offline/flushOfflineSales.ts';
import { useSyncMoments } from '#offline/useSyncMoments.ts';
import { WaitingSalesDialog } from '#offline/WaitingSalesDialog.tsx';
import { toast } from '#ui/toast.ts';

/** Counts the sales that wait on this device, and sends them whenever the app is online. */
export function OfflineSalesBadge() {
  const online = useOnline();
  const queryClient = useQueryClient();
  const [count, setCount] = useState(0);
  const [isSending, setSending] = useState(false);
  const [isOpen, setOpen] = useState(false);

  const send = useCallback(async () => {
    setCount(await outboxCount());
    if (!online || (await outboxOwn()).length === 0) return;
    setSending(true);
    const { synced, failed } = await flushOfflineSales().finally(() => setSending(false));
    setCount(await outboxCount());
    if (synced > 0) {
      toast.success(`${synced} transaksi offline ter-sync`);
      // Sales change stock, cash, debts and reports.
      void queryClient.invalidateQueries();
    }
    if (failed > 0) {
      // One notice that is renewed, not a new one every 30 seconds.
      toast.error(`${failed} transaksi gagal sync. Akan dicoba lagi`, { id: 'offline-sales-failed' });
    }
  }, [online, queryClient]);
  useSyncMoments(send);

  if (count === 0) return null;
  return (
    <>
      <button
        type="button"
        onClick={() => setOpen(true)}
        className="fixed bottom-20 left-4 z-30 flex h-11 items-center gap-2 rounded-full border border-line bg-surface px-4 text-small font-semibold text-ink shadow-raised md:right-4 md:bottom-4 md:left-auto"
      >
        <span aria-hidden className="size-2 rounded-full bg-warning" />
        {isSending ? 'Menyinkronkan…' : `${count} transaksi belum ter-sync`}
      </button>
      {isOpen && (
        <WaitingSalesDialog
          count={count}
          isSending={isSending}
          onSend={send}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  );
}
