import { type TextDictionary, useT } from '#core/lang.tsx';
import type { AppBuild } from '#platform/apps/apps.ts';

const TEXTS = {
  id: {
    production: 'sudah live di Play Store (production).',
    internal:
      'masuk track internal (testing). BELUM tampil di Play Store publik. Play menolak production (biasanya karena listing app di Play Console belum lengkap); lengkapi dulu lalu build ulang.',
  },
  en: {
    production: 'already live on the Play Store (production).',
    internal:
      "landed on the internal (testing) track. NOT yet visible on the public Play Store. Play rejected production (usually because the Play Console listing isn't complete); finish that, then rebuild.",
  },
} satisfies TextDictionary;

/** Where an uploaded build has landed on Google Play. */
export function PlayTrack({ build: { versionName, track } }: { build: AppBuild }) {
  const t = useT(TEXTS);
  return (
    <p className={track === 'internal' ? 'font-semibold text-warning' : undefined}>
      v{versionName} – {t(track === 'production' ? 'production' : 'internal')}
    </p>
  );
}
