import { type TextDictionary, useT } from '#core/lang.tsx';
import { ProofLink } from '#marketplace/ProofLink.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { ImageField, usePictureUrls } from '#ui/fields/ImageField.tsx';
import { shrinkPicture } from '#ui/fields/shrinkPicture.ts';

const TEXTS = {
  id: { sudahDiunggah: 'Bukti yang sudah diunggah' },
  en: {},
} satisfies TextDictionary;

const QUICK_TO_SEND = 5 * 1024 * 1024;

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
  return (
    <FormField name={name} label={label}>
      <ImageField
        label={label}
        pictures={usePictureUrls(files)}
        onAdd={onPick}
        // The backend says what is too large for it.
        largestMB={Number.POSITIVE_INFINITY}
        shrink={(file) => shrinkPicture(file, QUICK_TO_SEND)}
        note={stored && files.length === 0 && <ProofLink href={stored}>{t('sudahDiunggah')}</ProofLink>}
      />
    </FormField>
  );
}
