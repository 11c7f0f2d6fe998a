import { type TextDictionary, useT } from '#core/lang.tsx';
import { sppgApi } from '#kitchen/sppgApi.ts';
import { ImageField } from '#ui/fields/ImageField.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: { unggah: 'Unggah Foto', gagal: 'Gagal mengunggah foto' },
  en: { unggah: 'Upload Photo', gagal: 'Failed to upload photo' },
} satisfies TextDictionary;

interface SppgPhotoUploadProps {
  label: string;
  /** The picture's address. */
  value?: string | null;
  onChange: (url: string | null) => void;
  /** Told when a picture begins to travel and when it is there: a form saved meanwhile would lose it. */
  onUploading: (isUploading: boolean) => void;
}

/** A photo taken on the spot, as proof. */
export function SppgPhotoUpload({ label, value, onChange, onUploading }: SppgPhotoUploadProps) {
  const t = useT(TEXTS);
  const failureText = useFailureText();

  async function upload([file]: File[]) {
    onUploading(true);
    try {
      onChange((await sppgApi.uploadPhoto(file!)).imageUrl);
    } catch (failure) {
      toast.error(failureText(failure, t('gagal')));
    }
    onUploading(false);
  }

  return (
    <ImageField
      camera
      label={label}
      add={t('unggah')}
      pictures={value ? [value] : []}
      onAdd={upload}
      onRemove={() => onChange(null)}
    />
  );
}
