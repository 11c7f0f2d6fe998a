import { type ChangeEvent, useLayoutEffect, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { drawIcon, iconFile, readPicture } from '#online/setup/drawIcon.ts';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/FormField.tsx';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { Modal } from '#ui/Modal.tsx';
import { toast } from '#ui/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { useSaving } from '#ui/useSaving.ts';

const TEXTS = {
  id: {
    batal: 'Batal',
    terapkan: 'Terapkan',
    menyimpan: 'Menyimpan...',
    gantiIkon: 'Ganti Ikon',
    unggahIkon: 'Unggah Ikon',
    harusGambar: 'File harus berupa gambar',
    gagalMembaca: 'Gagal membaca gambar',
    gagalMemproses: 'Gagal memproses gambar',
    gagalMengunggah: 'Gagal mengunggah gambar',
    asli: 'Asli',
    putih: 'Putih',
    hijau: 'Hijau',
    gelap: 'Gelap',
    abu: 'Abu',
    warnaKustom: 'Warna kustom',
    perkecil: 'Perkecil',
    perbesar: 'Perbesar',
    catatan: 'Zoom mengatur jarak ikon ke tepi. Pilih Asli bila ikon sudah punya background sendiri.',
  },
  en: {
    batal: 'Cancel',
    terapkan: 'Apply',
    menyimpan: 'Saving...',
    gantiIkon: 'Change Icon',
    unggahIkon: 'Upload Icon',
    harusGambar: 'File must be an image',
    gagalMembaca: 'Failed to read image',
    gagalMemproses: 'Failed to process image',
    gagalMengunggah: 'Failed to upload image',
    asli: 'Original',
    putih: 'White',
    hijau: 'Green',
    gelap: 'Dark',
    abu: 'Gray',
    warnaKustom: 'Custom color',
    perkecil: 'Zoom out',
    perbesar: 'Zoom in',
    catatan: 'Zoom adjusts icon padding. Choose Original if the icon already has its own background.',
  },
} satisfies TextDictionary;

const ICON_BACKGROUNDS = [
  { id: 'none', label: 'asli' },
  { id: '#FFFFFF', label: 'putih' },
  { id: '#03AC0E', label: 'hijau' },
  { id: '#111827', label: 'gelap' },
  { id: '#F3F4F6', label: 'abu' },
] as const;

const LEAST_ZOOM = 40;
const MOST_ZOOM = 160;

/** Shows where a picture is see-through. */
const CHECKERBOARD =
  'bg-[repeating-conic-gradient(var(--color-surface-sunken)_0_25%,var(--color-surface)_0_50%)] bg-[length:16px_16px]';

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
  const canvas = useRef<HTMLCanvasElement>(null);
  const picker = useRef<HTMLInputElement>(null);
  const [picture, setPicture] = useState<HTMLImageElement>();
  const [background, setBackground] = useState<string>('none');
  const [zoom, setZoom] = useState(100);
  const colour = background === 'none' ? undefined : background;

  useLayoutEffect(() => {
    if (picture) drawIcon(canvas.current!, picture, zoom, colour);
  }, [picture, zoom, colour]);

  async function pick({ target }: ChangeEvent<HTMLInputElement>) {
    const file = target.files?.[0];
    // The same file can be chosen again.
    target.value = '';
    if (!file) return;
    if (!file.type.startsWith('image/')) return void toast.error(t('harusGambar'));
    await readPicture(file).then(setPicture, () => toast.error(t('gagalMembaca')));
  }

  async function upload(): Promise<string | undefined> {
    if (!picture) return undefined;
    try {
      const file = await iconFile(canvas.current!);
      if (!file) throw new Error(t('gagalMemproses'));
      return (await uploadFn(file)).imageUrl;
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
      closeOnBackdrop={!picture}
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
          <span
            className={cn(
              'flex size-32 shrink-0 items-center justify-center overflow-hidden rounded-card border border-line bg-surface-muted text-ink-faint',
              picture && !colour && CHECKERBOARD,
            )}
          >
            {picture ? (
              <canvas ref={canvas} className="size-full" />
            ) : currentUrl ? (
              <img src={currentUrl} alt={currentAlt} className="size-full object-contain" />
            ) : (
              <Icon name="solar:gallery-linear" className="size-8" />
            )}
          </span>
          <div className="flex min-w-0 flex-col items-start gap-2">
            <Button icon="solar:gallery-add-linear" onClick={() => picker.current?.click()}>
              {t(picture || currentUrl ? 'gantiIkon' : 'unggahIkon')}
            </Button>
            {hint && <p className="text-caption text-pretty text-ink-soft">{hint}</p>}
          </div>
          <input ref={picker} type="file" accept="image/*" hidden onChange={pick} />
        </div>
        {picture && (
          <>
            <FormField label="Background">
              <BackgroundChoice value={background} onChange={setBackground} />
            </FormField>
            <FormField label="Zoom">
              <span className="flex items-center gap-1">
                <IconButton
                  icon="solar:minus-circle-linear"
                  label={t('perkecil')}
                  onClick={() => setZoom(Math.max(LEAST_ZOOM, zoom - 5))}
                />
                <input
                  type="range"
                  aria-label="Zoom"
                  min={LEAST_ZOOM}
                  max={MOST_ZOOM}
                  value={zoom}
                  onChange={(event) => setZoom(event.target.valueAsNumber)}
                  className="h-11 min-w-0 flex-1 accent-accent"
                />
                <IconButton
                  icon="solar:add-circle-linear"
                  label={t('perbesar')}
                  onClick={() => setZoom(Math.min(MOST_ZOOM, zoom + 5))}
                />
                <span className="numeric w-12 text-right text-small">{zoom}%</span>
              </span>
            </FormField>
            <p className="text-caption text-ink-soft">{t('catatan')}</p>
          </>
        )}
      </div>
    </Modal>
  );
}

function BackgroundChoice({ value, onChange }: { value: string; onChange: (colour: string) => void }) {
  const t = useT(TEXTS);
  const isCustom = !ICON_BACKGROUNDS.some(({ id }) => id === value);
  const look = 'flex size-11 items-center justify-center rounded-control border-2 border-line text-caption';
  const chosen = 'border-accent ring-2 ring-accent/25';
  return (
    <div className="flex flex-wrap gap-2">
      {ICON_BACKGROUNDS.map(({ id, label }) => (
        <button
          key={id}
          type="button"
          title={t(label)}
          aria-label={t(label)}
          aria-pressed={id === value}
          onClick={() => onChange(id)}
          className={cn(look, id === value && chosen, id === 'none' && CHECKERBOARD)}
          style={id === 'none' ? undefined : { backgroundColor: id }}
        >
          {id === 'none' && t('asli')}
        </button>
      ))}
      <label
        title={t('warnaKustom')}
        className={cn(look, 'relative cursor-pointer', isCustom && chosen)}
        style={isCustom ? { backgroundColor: value } : undefined}
      >
        {!isCustom && <Icon name="solar:palette-linear" />}
        <input
          type="color"
          aria-label={t('warnaKustom')}
          value={isCustom ? value : '#03AC0E'}
          onChange={(event) => onChange(event.target.value)}
          className="absolute inset-0 size-full cursor-pointer opacity-0"
        />
      </label>
    </div>
  );
}
