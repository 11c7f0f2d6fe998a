import { OfflineSalesBadge } from '#offline/OfflineSalesBadge.tsx';
import { SyncQueuePanel } from '#offline/SyncQueuePanel.tsx';
import { MissingScreenNotice } from '#shell/MissingScreenNotice.tsx';
import { NotificationListener } from '#shell/NotificationListener.tsx';
import { Toaster } from '#ui/Toaster.tsx';

/** What every screen has, and none needs at its start. */
export default function AfterStart() {
  return (
    <>
      <NotificationListener />
      <MissingScreenNotice />
      <OfflineSalesBadge />
      <SyncQueuePanel />
      <Toaster />
    </>
  );
}
