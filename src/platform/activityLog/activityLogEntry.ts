/** One line of the platform's audit trail. */
export interface ActivityLogEntry {
  id: string;
  type: 'store' | 'auth' | 'admin' | 'system';
  action: string;
  target?: string | null;
  meta?: string | null;
  actorName: string;
  /** "system" for what the platform did by itself. */
  actorRole: string;
  ip?: string | null;
  createdAt: string;
}
