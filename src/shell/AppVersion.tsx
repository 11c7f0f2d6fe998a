import { useQuery } from '@tanstack/react-query';
import { platformApi } from '#platform/platform.ts';

/** The version of the phone app; mounted there alone. */
export function AppVersion() {
  const { data } = useQuery({
    queryKey: ['capacitor-download-info'],
    queryFn: platformApi.getCapacitorDownloadInfo,
  });
  return (
    <p className="px-3 py-2 text-caption text-ink-soft">
      Versi {data?.versionName || '–'}
      {data?.versionCode ? ` (build ${data.versionCode})` : ''}
    </p>
  );
}
