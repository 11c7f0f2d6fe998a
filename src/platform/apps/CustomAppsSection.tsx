import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { AppIconTile } from '#platform/apps/AppIconTile.tsx';
import { AppRow } from '#platform/apps/AppRow.tsx';
import { type CustomAppRecord, downloadUrl, versionText } from '#platform/apps/apps.ts';
import { OtaPublishButton } from '#platform/apps/OtaPublishButton.tsx';
import { useCustomAppBuild } from '#platform/apps/useCustomAppBuild.ts';
import { CUSTOM_APPS_KEY, platformApi } from '#platform/platform.ts';
import { Button } from '#ui/Button.tsx';
import { CardNote, FormCard } from '#ui/forms/FormCard.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const CustomAppForm = lazyPart(async () => (await import('#platform/apps/CustomAppForm.tsx')).CustomAppForm);

/** Apps in which only one store can sign in, handed out as files. */
export function CustomAppsSection() {
  const query = useQuery({ queryKey: CUSTOM_APPS_KEY, queryFn: platformApi.listCustomApps });
  const { busyKey, build } = useCustomAppBuild();
  const [editing, setEditing] = useState<{ app?: CustomAppRecord }>();

  function row(app: CustomAppRecord, buildEnabled: boolean) {
    const { key, brandName, store, packageId, otaChannel, hosts = [], apk } = app;
    const isBuilding = busyKey === key;
    return (
      <AppRow
        key={key}
        icon={<AppIconTile url={app.logoUrl} name={brandName} />}
        title={`${brandName} · ${store?.name ?? 'toko tidak ditemukan'}`}
        details={
          <>
            <p className="font-mono text-caption">
              {packageId} · OTA {otaChannel ?? 'official'}
            </p>
            <p className="flex flex-wrap gap-x-4">
              {hosts.map((host) => (
                <a
                  key={host}
                  href={`https://${host}`}
                  target="_blank"
                  rel="noreferrer"
                  className="flex min-h-11 items-center text-accent hover:underline"
                >
                  {host}
                </a>
              ))}
              {apk ? (
                <a
                  href={downloadUrl(apk.url)}
                  target="_blank"
                  rel="noreferrer"
                  className="numeric flex min-h-11 items-center font-medium text-accent hover:underline"
                >
                  Unduh APK {versionText(apk)}
                </a>
              ) : (
                <span className="flex min-h-11 items-center">Belum pernah dibuild</span>
              )}
            </p>
          </>
        }
      >
        <Button
          small
          busy={isBuilding}
          disabled={!buildEnabled || busyKey !== undefined}
          onClick={() => void build(app)}
        >
          {isBuilding ? 'Membangun…' : 'Build APK'}
        </Button>
        {otaChannel && (
          <OtaPublishButton target="admin" channelKey={otaChannel} disabled={!buildEnabled || !apk} />
        )}
        <Button small onClick={() => setEditing({ app })}>
          Ubah
        </Button>
      </AppRow>
    );
  }

  return (
    <FormCard
      title="Aplikasi Kustom Toko"
      aside={
        <Button small icon="solar:add-circle-linear" onClick={() => setEditing({})}>
          Tambah
        </Button>
      }
    >
      <CardNote>
        APK Kalvoro yang hanya bisa dipakai login oleh satu toko. Dibagikan sebagai file APK, bukan lewat Play
        Store. Isinya ikut update app Kalvoro, jadi sekali Publish Update di atas semua ikut.
      </CardNote>
      <Loaded query={query} failed="Gagal memuat." rows={2}>
        {({ apps = [], buildEnabled = false }) =>
          apps.length > 0 ? (
            <ul className="divide-y divide-line">{apps.map((app) => row(app, buildEnabled))}</ul>
          ) : (
            <p className="text-body text-ink-soft">
              Belum ada aplikasi kustom. Tekan Tambah untuk membuat APK khusus satu toko.
            </p>
          )
        }
      </Loaded>
      {editing && <CustomAppForm {...editing} onClose={() => setEditing(undefined)} />}
    </FormCard>
  );
}
