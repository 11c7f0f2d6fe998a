import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { st_queued: 'Antri', st_running: 'Membangun', st_success: 'Berhasil', st_failed: 'Gagal' },
  en: { st_queued: 'Queued', st_running: 'Building', st_success: 'Success', st_failed: 'Failed' },
} satisfies TextDictionary;

const BUILD_STATUS_STYLES: Record<string, BadgeVariant> = {
  running: 'info',
  success: 'success',
  failed: 'danger',
};

/** How a build stands. */
export function BuildStatusBadge({ status }: { status: string }) {
  const t = useT(TEXTS);
  const isKnown = `st_${status}` in TEXTS.id;
  return <Badge label={isKnown ? t(`st_${status}`) : status} variant={BUILD_STATUS_STYLES[status]} />;
}
