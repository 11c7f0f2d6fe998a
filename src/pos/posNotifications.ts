import type { StoreNotification } from '#shell/notifications/storeNotifications.ts';

/** A notification as the cashier's list shows it. */
export interface PosNotification {
  id: string;
  type: 'stok' | 'pesanan';
  title: string;
  body: string;
  /** Its age: "5m", "2j" (hours), "3h" (days). */
  time: string;
  read: boolean;
  link?: string | null;
}

function ageLabel(createdAt: string): string {
  const minutes = Math.max(1, Math.floor((Date.now() - new Date(createdAt).getTime()) / 60_000));
  if (minutes < 60) return `${minutes}m`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours}j` : `${Math.floor(hours / 24)}h`;
}

export function toPosNotification(notice: StoreNotification): PosNotification {
  return {
    id: notice.id,
    type: notice.type === 'order' ? 'pesanan' : 'stok',
    title: notice.title,
    body: notice.body ?? '',
    time: ageLabel(notice.createdAt),
    read: notice.isRead,
    link: notice.link,
  };
}
