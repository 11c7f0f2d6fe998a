import { type ChangeEvent, useLayoutEffect, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { AppIconTile } from '#platform/apps/AppIconTile.tsx';
import type { TwaApp } from '#platform/apps/apps.ts';
import { brandingBody } from '#platform/apps/brandingBody.ts';
import { type IconLook, LauncherIconComposer } from '#platform/apps/LauncherIconComposer.tsx';
import { drawIcon, iconFile, readPicture, SEE_THROUGH } from '#platform/apps/launcherIcon.ts';
import { PackageIdField } from '#platform/apps/PackageIdField.tsx';
import { platformApi, TWA_APPS_KEY } from '#platform/platform.ts';
import { Button } from '#ui/Button.tsx';
import { FormDialog } from '#ui/FormDialog.tsx';
import { TextField } from '#ui/TextField.tsx';
import { toast } from '#ui/toast.ts';
import { useWrite } from '#ui/useRecordWrites.ts';

const TEXTS = {
  id: {
    judul: 'Branding Aplikasi',
    gantiIkon: 'Ganti Ikon',
    unggahIkon: 'Unggah Ikon',
    ikonInfo: 'PNG kotak ~512×512. Transparan? Pilih background di bawah. Jadi ikon launcher APK & PWA.',
    nama: 'Nama Aplikasi',
    namaInfo: 'Kosongkan untuk pakai nama toko ("{name}").',
    packageInfo:
      'Identitas app Android. Tidak boleh berubah setelah rilis. Default dari domain ({host}). Dikunci otomatis saat build pertama; pindah domain tidak mengubahnya. Kosongkan untuk kembali ke default.',
    bukanGambar: 'File harus berupa gambar',
    gagalBaca: 'Gagal membaca gambar',
    gagalProses: 'Gagal memproses gambar',
    disimpan: 'Branding aplikasi disimpan',
    gagalSimpan: 'Gagal menyimpan',
  },
  en: {
    judul: 'App Branding',
    gantiIkon: 'Change Icon',
    unggahIkon: 'Upload Icon',
    ikonInfo:
      'Square PNG ~512×512. Transparent? Pick a background below. Used as launcher icon for APK & PWA.',
    nama: 'App Name',
    namaInfo: 'Leave blank to use the store name ("{name}").',
    packageInfo:
      'Android app identity. Must not change after release. Defaults to the domain ({host}). Locked after the first build; changing the domain does not change it. Clear to revert to default.',
    bukanGambar: 'File must be an image',
    gagalBaca: 'Failed to read image',
    gagalProses: 'Failed to process image',
    disimpan: 'App branding saved',
    gagalSimpan: 'Failed to save',
  },
} satisfies TextDictionary;

/** The name, icon and identity that a store's app has on a phone. */
export function AppBrandingModal({ app, onClose }: { app: TwaApp; onClose: () => void }) {
  const t = useT(TEXTS);
  const [appName, setAppName] = useState(app.appName);
  const [packageId, setPackageId] = useState(app.packageId ?? '');
  const [picture, setPicture] = useState<HTMLImageElement>();
  const [look, setLook] = useState<IconLook>({ backdrop: 'none', zoom: 100 });
  // What is seen on it is what is uploaded.
  const canvas = useRef<HTMLCanvasElement>(null);
  const input = useRef<HTMLInputElement>(null);
  useLayoutEffect(() => {
    if (picture) drawIcon(canvas.current!, picture, look);
  }, [picture, look]);

  const save = useWrite(
    async () => {
      let iconUrl: string | undefined;
      if (picture) {
        const file = await iconFile(canvas.current!);
        if (!file) throw new Error(t('gagalProses'));
        iconUrl = (await platformApi.uploadAppIcon(file)).imageUrl;
      }
      await platformApi.updateTwaBranding(app.storeId, brandingBody(app, { appName, packageId }, iconUrl));
    },
    TWA_APPS_KEY,
    { done: t('disimpan'), failed: t('gagalSimpan') },
  );

  async function pick(event: ChangeEvent<HTMLInputElement>) {
    const file = event.target.files?.[0];
    // The same file can be chosen again.
    event.target.value = '';
    if (!file) return;
    if (!file.type.startsWith('image/')) return toast.error(t('bukanGambar'));
    try {
      setPicture(await readPicture(file));
    } catch {
      toast.error(t('gagalBaca'));
    }
  }

  return (
    <FormDialog title={t('judul')} onSave={() => save.mutateAsync(undefined)} onClose={onClose}>
      <div className="flex items-center gap-4">
        {picture ? (
          <canvas
            ref={canvas}
            role="img"
            aria-label={t('judul')}
            style={SEE_THROUGH}
            className="size-20 shrink-0 rounded-control"
          />
        ) : (
          <AppIconTile url={app.appIconUrl} name={appName || app.storeName} className="size-20 text-title" />
        )}
        <div className="flex min-w-0 flex-col items-start gap-1.5">
          <Button small icon="solar:gallery-linear" onClick={() => input.current?.click()}>
            {t(picture || app.appIconUrl ? 'gantiIkon' : 'unggahIkon')}
          </Button>
          <p className="text-caption text-pretty text-ink-soft">{t('ikonInfo')}</p>
        </div>
        <input ref={input} type="file" accept="image/*" hidden onChange={(event) => void pick(event)} />
      </div>
      {picture && (
        <LauncherIconComposer
          {...look}
          onChange={(change) => setLook((before) => ({ ...before, ...change }))}
        />
      )}
      <TextField
        label={t('nama')}
        value={appName}
        onChange={setAppName}
        placeholder={app.storeName}
        note={t('namaInfo', { name: app.storeName })}
      />
      <PackageIdField
        value={packageId}
        onChange={setPackageId}
        isLocked={app.packageLocked}
        placeholder="id.kalvoro.toko"
        note={t('packageInfo', { host: app.host || '–' })}
      />
    </FormDialog>
  );
}
