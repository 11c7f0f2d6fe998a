import { type TextDictionary, useT } from '#core/lang.tsx';
import { NoticePanel } from '#ui/NoticePanel.tsx';

const TEXTS = {
  id: {
    judul: 'Build dinonaktifkan di instance ini',
    cara: 'Untuk membangun APK, jalankan admin + API di mesin lokal Anda (yang punya toolchain Android + JDK 21) dengan {setting}, lalu build dari sana.',
  },
  en: {
    judul: 'Build disabled on this instance',
    cara: 'To build APKs, run admin + API on your local machine (with the Android toolchain + JDK 21) with {setting}, then build from there.',
  },
} satisfies TextDictionary;

/** Says that this backend can't build apps, and which one can. */
export function BuildsOff({ note }: { note?: string }) {
  const t = useT(TEXTS);
  return (
    <NoticePanel icon="solar:info-circle-linear" tone="warning" title={t('judul')}>
      <p>
        {note} {t('cara', { setting: 'TWA_BUILD_ENABLED=1' })}
      </p>
    </NoticePanel>
  );
}
