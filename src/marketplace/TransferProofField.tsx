import { type TextDictionary, useT } from '#core/lang.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { ImageField, usePictureUrls } from '#ui/fields/ImageField.tsx';

const TEXTS = {
  id: { sudahDiunggah: 'Bukti yang sudah diunggah' },
  en: {},
} satisfies TextDictionary;

interface TransferProofFieldProps {
  name: string;
  label: string;
  /** The address of one that the backend has already. */
  stored?: string;
  /** The chosen one, or none. */
  files: File[];
  onPick: (files: File[]) => void;
}

/** The picture of a transfer that was made by hand. */
export function TransferProofField({ name, label, stored, files, onPick }: TransferProofFieldProps) {
  const t = useT(TEXTS);
  const chosen = usePictureUrls(files);
  const isStored = files.length === 0 && stored !== undefined;
  return (
    <FormField name={name} label={label}>
      <ImageField
        label={label}
        pictures={isStored ? [stored] : chosen}
        onAdd={onPick}
        largestMB={5}
        note={isStored && t('sudahDiunggah')}
      />
    </FormField>
  );
}
