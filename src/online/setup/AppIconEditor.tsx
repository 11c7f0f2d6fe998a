import { useRef } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { LauncherIconComposer } from '#ui/appIcon/LauncherIconComposer.tsx';
import { SEE_THROUGH } from '#ui/appIcon/launcherIcon.ts';
import { useLauncherIcon } from '#ui/appIcon/useLauncherIcon.ts';
import { Button } from '#ui/Button.tsx';
import { useSaving } from '#ui/forms/useSaving.ts';
import { Icon } from '#ui/Icon.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    batal: 'Batal',
    terapkan: 'Terapkan',
    menyimpan: 'Menyimpan...',
    gantiIkon: 'Ganti Ikon',
    unggahIkon: 'Unggah Ikon',
    gagalMengunggah: 'Gagal mengunggah gambar',
  },
  en: {
    batal: 'Cancel',
    terapkan: 'Apply',
    menyimpan: 'Saving...',
    gantiIkon: 'Change Icon',
    unggahIkon: 'Upload Icon',
    gagalMengunggah: 'Failed to upload image',
  },
} satisfies TextDictionary;

interface AppIconEditorProps {
  title: string;
  hint?: string;
  /** The icon in use, shown until a new picture is chosen. */
  currentUrl?: string;
  currentAlt?: string;
  uploadFn: (file: File) => Promise<{ imageUrl: string }>;
  /** Gets the address of the new icon, unless the editor was closed meanwhile. */
  onApply: (imageUrl: string) => void;
  onClose: () => void;
}

/** Makes a square icon of any picture. */
export function AppIconEditor({
  title,
  hint,
  currentUrl,
  currentAlt,
  uploadFn,
  onApply,
  onClose,
}: AppIconEditorProps) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const icon = useLauncherIcon();
  const picker = useRef<HTMLInputElement>(null);

  async function upload(): Promise<string | undefined> {
    if (!icon.hasPicture) return undefined;
    try {
      return (await uploadFn(await icon.file('icon.png'))).imageUrl;
    } catch (failure) {
      toast.error(failureText(failure, t('gagalMengunggah')));
      throw failure;
    }
  }
  const { saving, start } = useSaving(upload, (imageUrl) => {
    if (imageUrl) onApply(imageUrl);
    onClose();
  });

  return (
    <Modal
      isOpen
      onClose={onClose}
      title={title}
      closeOnBackdrop={!icon.hasPicture}
      footer={
        <div className="flex gap-3">
          <Button className="flex-1" onClick={onClose}>
            {t('batal')}
          </Button>
          <Button look="primary" className="flex-2" busy={saving} onClick={start}>
            {t(saving ? 'menyimpan' : 'terapkan')}
          </Button>
        </div>
      }
    >
      <div className="flex flex-col gap-4">
        <div className="flex items-center gap-4">
          <span className="flex size-32 shrink-0 items-center justify-center overflow-hidden rounded-card border border-line bg-surface-muted text-ink-faint">
            {icon.hasPicture ? (
              <canvas ref={icon.canvas} style={SEE_THROUGH} className="size-full" />
            ) : currentUrl ? (
              <img src={currentUrl} alt={currentAlt} className="size-full object-contain" />
            ) : (
              <Icon name="solar:gallery-linear" className="size-8" />
            )}
          </span>
          <div className="flex min-w-0 flex-col items-start gap-2">
            <Button icon="solar:gallery-add-linear" onClick={() => picker.current?.click()}>
              {t(icon.hasPicture || currentUrl ? 'gantiIkon' : 'unggahIkon')}
            </Button>
            {hint && <p className="text-caption text-ink-soft">{hint}</p>}
          </div>
          <input ref={picker} type="file" accept="image/*" hidden onChange={icon.pick} />
        </div>
        {icon.hasPicture && (
          <LauncherIconComposer label="Background" {...icon.look} onChange={icon.changeLook} />
        )}
      </div>
    </Modal>
  );
}
