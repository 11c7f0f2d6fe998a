import { type ReactNode, useEffect, useId, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { shrinkPicture } from '#ui/fields/shrinkPicture.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    tambah: 'Tambah gambar',
    ganti: 'Ganti gambar',
    hapus: 'Hapus gambar {n}',
    gambar: 'Gambar {n}',
    mengunggah: 'Mengunggah…',
    terlaluBesar: '"{name}" lebih besar dari {mb} MB. Pilih gambar yang lebih kecil.',
    bukanGambar: 'File harus berupa gambar.',
  },
  en: {
    tambah: 'Add picture',
    ganti: 'Change picture',
    hapus: 'Remove picture {n}',
    gambar: 'Picture {n}',
    mengunggah: 'Uploading…',
    terlaluBesar: '"{name}" is larger than {mb} MB. Choose a smaller picture.',
    bukanGambar: 'File must be an image.',
  },
} satisfies TextDictionary;

const MB = 1024 * 1024;

interface ImageFieldProps {
  /** Read out; a FormField or a card around it shows it. */
  label: string;
  /** Addresses of the pictures, in their order. `usePictureUrls` gives them for files not sent yet. */
  pictures: string[];
  /**
   * Takes the chosen files, small enough to send. While its promise runs the pictures show as on their
   * way; it reports a failure itself.
   */
  onAdd: (files: File[]) => unknown;
  onRemove?: (index: number) => unknown;
  /** With one, a press on the picture changes it. */
  max?: number;
  largestMB?: number;
  /** Makes a chosen picture smaller; without it only one that is too large gets so. */
  shrink?: (file: File) => Promise<File>;
  /** Marks the first of several pictures: "Utama". */
  firstMark?: string;
  note?: ReactNode;
  /** What the picture is called where it is chosen: "Unggah Logo", "Ganti Logo". */
  add?: ReactNode;
  change?: string;
  /** Stands above that while there is no picture: a camera unless given. */
  empty?: ReactNode;
  disabled?: boolean;
  /** "aspect-square" unless given; a banner is wider. */
  shape?: string;
  /** Shows all of the picture, as a logo needs it. Others fill the shape. */
  isWhole?: boolean;
  /** A phone opens its camera at once: for proof of what is happening now. */
  camera?: boolean;
}

/** Pictures to choose or to take with the phone's camera, each shown at once. */
export function ImageField({
  label,
  pictures,
  onAdd,
  onRemove,
  max = 1,
  largestMB = 2,
  shrink = (file) => shrinkPicture(file, largestMB * MB),
  firstMark,
  note,
  add: addLabel,
  change: changeLabel,
  empty = <Icon name="solar:camera-add-linear" className="size-6" />,
  disabled,
  shape = 'aspect-square',
  isWhole,
  camera,
}: ImageFieldProps) {
  const t = useT(TEXTS);
  const noteId = useId();
  const input = useRef<HTMLInputElement>(null);
  const [coming, setComing] = useState<File[]>([]);
  const [isPreparing, setPreparing] = useState(false);
  const [problem, setProblem] = useState('');
  const comingUrls = usePictureUrls(coming);
  const isBusy = disabled || coming.length > 0;
  const changes = max === 1 && pictures.length > 0;

  async function add(chosen: File[]) {
    setProblem('');
    const wanted = chosen.slice(0, max === 1 ? 1 : max - pictures.length);
    setComing(wanted);
    setPreparing(true);
    const files: File[] = [];
    for (const file of wanted) {
      const small = await shrink(file);
      if (!file.type.startsWith('image/')) setProblem(t('bukanGambar'));
      else if (small.size > largestMB * MB)
        setProblem(t('terlaluBesar', { name: file.name, mb: formatNumber(largestMB) }));
      else files.push(small);
    }
    setPreparing(false);
    try {
      if (files.length > 0) await onAdd(files);
    } catch {
      // The caller has told the user already.
    }
    setComing([]);
  }

  const tileClass = cn('relative overflow-hidden rounded-control border border-line bg-surface-muted', shape);
  const shown = changes && coming.length > 0 ? [] : pictures;
  const grid = max > 1 ? 'grid grid-cols-3 gap-2 md:grid-cols-4' : 'grid w-40 max-w-full';

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't be laid out like the rest
    <div
      role="group"
      aria-label={label}
      aria-describedby={noteId}
      // The form around it doesn't have the picture yet, and waits with its save.
      data-preparing={isPreparing || undefined}
      className="flex flex-col gap-2"
    >
      <div className={shape === 'aspect-square' ? grid : 'grid'}>
        {shown.map((url, index) => (
          <div key={`${index} ${url}`} className={tileClass}>
            <img
              src={url}
              alt={t('gambar', { n: index + 1 })}
              className={cn('size-full', isWhole ? 'object-contain' : 'object-cover')}
            />
            {changes && !disabled && (
              <button
                type="button"
                onClick={() => input.current?.click()}
                className="absolute inset-0 flex items-end justify-center p-1"
              >
                <span className="rounded-full bg-surface px-2 py-0.5 text-caption font-semibold shadow-card">
                  {changeLabel ?? t('ganti')}
                </span>
              </button>
            )}
            {index === 0 && firstMark && (
              <span className="absolute bottom-1 left-1 rounded-full bg-surface px-2 text-caption font-semibold">
                {firstMark}
              </span>
            )}
            {onRemove && (
              <button
                type="button"
                aria-label={t('hapus', { n: index + 1 })}
                disabled={isBusy}
                onClick={() => onRemove(index)}
                className="absolute top-0 right-0 flex size-11 items-center justify-center disabled:opacity-40"
              >
                <span className="flex size-7 items-center justify-center rounded-full bg-surface text-danger shadow-card">
                  <Icon name="solar:trash-bin-trash-linear" className="size-4" />
                </span>
              </button>
            )}
          </div>
        ))}
        {comingUrls.map((url) => (
          <div key={url} className={tileClass}>
            <img
              src={url}
              alt=""
              className={cn('size-full opacity-40', isWhole ? 'object-contain' : 'object-cover')}
            />
            <output className="absolute inset-0 flex items-center justify-center text-caption font-semibold">
              {t('mengunggah')}
            </output>
          </div>
        ))}
        {!disabled && coming.length === 0 && pictures.length < max && (
          <button
            type="button"
            onClick={() => input.current?.click()}
            className={cn(
              shape,
              'flex flex-col items-center justify-center gap-1 rounded-control border border-dashed border-line p-2 text-caption font-medium text-ink-soft hover:border-accent hover:text-accent',
            )}
          >
            {empty}
            {addLabel ?? t('tambah')}
          </button>
        )}
      </div>
      <input
        ref={input}
        type="file"
        accept="image/*"
        capture={camera && 'environment'}
        multiple={max > 1}
        hidden
        onChange={(event) => {
          const files = [...(event.target.files ?? [])];
          // The same file can be chosen again after a failure.
          event.target.value = '';
          if (files.length > 0) void add(files);
        }}
      />
      {problem && (
        <p role="alert" className="text-caption text-danger">
          {problem}
        </p>
      )}
      <p id={noteId} className="text-caption text-ink-soft empty:hidden">
        {note}
      </p>
    </div>
  );
}

/** Addresses under which files of this device can be shown until they are sent. */
export function usePictureUrls(files: File[]): string[] {
  const [urls, setUrls] = useState<string[]>([]);
  useEffect(() => {
    const made = files.map((file) => URL.createObjectURL(file));
    setUrls(made);
    return () => {
      for (const url of made) URL.revokeObjectURL(url);
    };
  }, [files]);
  return urls;
}
