import { useRef, useState } from 'react';
import type { BrandUploads } from '#partners/useBrandUploads.ts';
import { Button } from '#ui/Button.tsx';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { Icon } from '#ui/Icon.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TYPES = ['image/png', 'image/jpeg', 'image/webp', 'image/svg+xml'];
const ICON_TYPE = 'image/x-icon';
const LARGEST_BYTES = 2 * 1024 * 1024;

interface BrandImageFieldProps {
  label: string;
  /** Empty while there is none. */
  url: string;
  onChange: (url: string) => void;
  uploads: BrandUploads;
  note: string;
  required?: boolean;
  /** What the form's `problem` calls it. */
  name?: string;
  takesIcons?: boolean;
}

/** A logo or an icon of a brand. It is shown whole, and sent as it is: a see-through logo stays one. */
export function BrandImageField({
  label,
  url,
  onChange,
  uploads,
  note,
  required,
  name,
  takesIcons,
}: BrandImageFieldProps) {
  const input = useRef<HTMLInputElement>(null);
  const [isUploading, setUploading] = useState(false);

  async function send(file: File) {
    const types = takesIcons ? [...TYPES, ICON_TYPE, 'image/vnd.microsoft.icon'] : TYPES;
    if (!types.includes(file.type))
      return void toast.error(`Format harus PNG/JPG/WebP/SVG${takesIcons ? '/ICO' : ''}`);
    if (file.size > LARGEST_BYTES) return void toast.error('Ukuran maksimal 2MB');
    setUploading(true);
    const sent = await uploads.upload(file);
    if (sent) onChange(sent);
    setUploading(false);
  }

  return (
    <FormField label={label} required={required} name={name}>
      <div className="flex items-center gap-3">
        <span className="flex size-20 shrink-0 items-center justify-center overflow-hidden rounded-control border border-line bg-surface-muted">
          {url ? (
            <img src={url} alt={label} className="size-full object-contain p-1.5" />
          ) : (
            <Icon name="solar:gallery-linear" className="size-7 text-ink-faint" />
          )}
        </span>
        <span className="flex flex-wrap gap-2">
          <Button busy={isUploading} onClick={() => input.current?.click()}>
            {isUploading ? 'Mengunggah…' : url ? 'Ganti gambar' : 'Unggah gambar'}
          </Button>
          {url && (
            <Button look="ghost" className="text-danger" disabled={isUploading} onClick={() => onChange('')}>
              Hapus
            </Button>
          )}
        </span>
      </div>
      <input
        ref={input}
        type="file"
        accept="image/*"
        hidden
        aria-label={label}
        onChange={(event) => {
          const [file] = event.target.files ?? [];
          // The same file can be chosen again after a failure.
          event.target.value = '';
          if (file) void send(file);
        }}
      />
      <FieldNote>{note}</FieldNote>
    </FormField>
  );
}
