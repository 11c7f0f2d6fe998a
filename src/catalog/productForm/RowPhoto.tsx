import { useRef } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { NewPhoto } from '#ui/fields/newPhotos.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    pilih: 'Pilih foto baris {n}',
    ganti: 'Ganti foto baris {n}',
    hapus: 'Hapus foto baris {n}',
  },
  en: {
    pilih: 'Choose photo of row {n}',
    ganti: 'Change photo of row {n}',
    hapus: 'Remove photo of row {n}',
  },
} satisfies TextDictionary;

interface RowPhotoProps {
  /** The row's number. */
  n: number;
  photo: NewPhoto | undefined;
  /** Gets the chosen file, or nothing once the photo is removed. */
  onChange: (file?: File) => void;
}

/** The photo of a product that is typed in as a row. */
export function RowPhoto({ n, photo, onChange }: RowPhotoProps) {
  const t = useT(TEXTS);
  const picker = useRef<HTMLInputElement>(null);
  return (
    <span className="flex w-18 items-center">
      <button
        type="button"
        aria-label={t(photo ? 'ganti' : 'pilih', { n })}
        onClick={() => picker.current?.click()}
        className="flex size-10 shrink-0 items-center justify-center overflow-hidden rounded-control border border-dashed border-line text-ink-faint hover:border-accent"
      >
        {photo ? (
          <img src={photo.url} alt="" className="size-full object-cover" />
        ) : (
          <Icon name="solar:camera-add-linear" />
        )}
      </button>
      {photo && (
        <button
          type="button"
          aria-label={t('hapus', { n })}
          onClick={() => onChange()}
          className="flex h-10 w-8 items-center justify-center text-ink-soft hover:text-danger"
        >
          <Icon name="solar:close-circle-linear" className="size-4" />
        </button>
      )}
      <input
        ref={picker}
        type="file"
        accept="image/*"
        hidden
        onChange={(event) => {
          const [file] = event.target.files ?? [];
          event.target.value = '';
          if (file) onChange(file);
        }}
      />
    </span>
  );
}
