import { useLang, useT } from '#core/lang.tsx';
import { useAppDownload } from '#platform/useAppDownload.ts';
import { DownloadUpdate } from '#shell/DownloadUpdate.tsx';
import { TOPBAR_TEXTS } from '#shell/topbarTexts.ts';
import { useOtaUpdate } from '#shell/useOtaUpdate.ts';

/** The version of the phone app and of its screens; mounted there alone. */
export function AppVersion() {
  const t = useT(TOPBAR_TEXTS);
  const { lang } = useLang();
  const { ota } = useOtaUpdate();
  const { data } = useAppDownload();
  const patch = { p: ota?.serverPatch ?? '–' };
  return (
    <div className="px-3 py-2 text-caption text-ink-soft">
      <p>
        {lang === 'en' ? 'Version' : 'Versi'} {data?.versionName || '–'}
        {data?.versionCode ? ` (build ${data.versionCode})` : ''}
        {ota?.localPatch ? ` · patch ${ota.localPatch}` : ''}
      </p>
      {ota?.upToDate && <p className="text-success">{t('otaTerbaru')}</p>}
      {ota && !ota.upToDate && (
        <p className="font-bold text-danger">{t(ota.downloaded ? 'otaSudahDiunduh' : 'otaAdaBaru', patch)}</p>
      )}
      {ota && !ota.upToDate && !ota.downloaded && (
        <DownloadUpdate label={t('otaUnduh')} doneText={t('otaSiap')} />
      )}
    </div>
  );
}
