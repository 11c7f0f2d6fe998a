/** A message from the platform to its stores. */
export interface Announcement {
  id: string;
  title: string;
  body: string;
  /** Every active store, or those in `targetStoreIds`. */
  targetType: 'all' | 'stores';
  targetStoreIds?: string[];
  status: 'sent' | 'scheduled' | 'draft';
  scheduledAt?: string | null;
  sentAt?: string | null;
  createdAt: string;
  recipientCount?: number | null;
}

export interface AnnouncementInput
  extends Pick<Announcement, 'title' | 'body' | 'targetType' | 'targetStoreIds'> {
  action: 'send' | 'schedule' | 'draft';
  scheduledAt?: string;
}
