import { useRef } from 'react';
import { Icon } from '#ui/Icon.tsx';

const tileClass = 'relative size-20 overflow-hidden rounded-control border border-line bg-surface-muted';

interface AttachmentTilesProps {
  urls: string[];
  onChange: (urls: string[]) => void;
  /** How many are on their way. */
  coming: number;
  add: (files: File[]) => void;
}

/** The pictures of a report, and the tile that adds more. */
export function AttachmentTiles({ urls, onChange, coming, add }: AttachmentTilesProps) {
  const input = useRef<HTMLInputElement>(null);
  return (
    <div className="flex flex-wrap gap-2">
      {urls.map((url, index) => (
        <div key={url} className={tileClass}>
          <img src={url} alt="Lampiran" className="size-full object-cover" />
          <button
            type="button"
            aria-label={`Hapus lampiran ${index + 1}`}
            onClick={() => onChange(urls.filter((_, i) => i !== index))}
            className="absolute top-0 right-0 flex size-11 items-start justify-end p-1"
          >
            <span className="flex size-7 items-center justify-center rounded-full bg-surface text-danger shadow-card">
              <Icon name="solar:trash-bin-trash-linear" className="size-4" />
            </span>
          </button>
        </div>
      ))}
      {Array.from({ length: coming }, (_, i) => (
        <div key={i} role="status" aria-label="Mengunggah" className={`${tileClass} animate-pulse`} />
      ))}
      <button
        type="button"
        onClick={() => input.current?.click()}
        className="flex size-20 flex-col items-center justify-center gap-1 rounded-control border border-dashed border-field text-caption font-medium text-ink-soft hover:border-accent hover:text-accent"
      >
        <Icon name="solar:camera-add-linear" className="size-6" />
        Unggah
      </button>
      <input
        ref={input}
        type="file"
        accept="image/*"
        multiple
        hidden
        onChange={(event) => {
          const files = [...(event.target.files ?? [])];
          // The same file can be chosen again.
          event.target.value = '';
          add(files);
        }}
      />
    </div>
  );
}
