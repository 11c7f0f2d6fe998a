import { Toaster } from '#ui/Toaster.tsx';
import { OfflineSalesBadge } from '#offline/OfflineSalesBadge.tsx';
import { SyncQueuePanel } from '#offline/SyncQueuePanel.tsx';
import { NotificationListener } from '#shell/NotificationListener.tsx';

/** What every screen has, and none needs at its start. */
export default function AfterStart() {
  return (
    <>
      <NotificationListener />
      <OfflineSalesBadge />
      <SyncQueuePanel />
      <Toaster />
    </>
  );
}
