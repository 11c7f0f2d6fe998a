import { type TextDictionary, useT } from '#core/lang.tsx';
import { NoticePanel } from '#ui/NoticePanel.tsx';

const TEXTS = {
  id: {
    judul: 'Build dinonaktifkan di instance ini',
    cara: 'Jalankan admin + API di mesin lokal Anda (toolchain Android + JDK 21) dengan {setting}, lalu build dari sana.',
    caraToko:
      'Branding tetap bisa diatur. Untuk membangun APK, jalankan admin + API di mesin lokal Anda (yang punya toolchain Android) dengan {setting}, lalu klik Build dari sana.',
  },
  en: {
    judul: 'Build disabled on this instance',
    cara: 'Run admin + API on your local machine (Android toolchain + JDK 21) with {setting}, then build from there.',
    caraToko:
      'Branding can still be configured. To build APKs, run admin + API on your local machine (with the Android toolchain) with {setting}, then click Build from there.',
  },
} satisfies TextDictionary;

/** Says that this backend can't build apps, and which one can. The stores' apps can be named all the same. */
export function BuildsOff({ ofStores }: { ofStores?: boolean }) {
  const t = useT(TEXTS);
  return (
    <NoticePanel icon="solar:info-circle-linear" tone="warning" title={t('judul')}>
      <p>{t(ofStores ? 'caraToko' : 'cara', { setting: 'TWA_BUILD_ENABLED=1' })}</p>
    </NoticePanel>
  );
}
