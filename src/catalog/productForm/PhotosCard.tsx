import { useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { shrinkProductPhoto } from '#catalog/productForm/shrinkProductPhoto.ts';
import { MOST_PHOTOS, PRODUCTS_KEY, type Product, productsApi } from '#catalog/products.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ImageField } from '#ui/fields/ImageField.tsx';
import { type NewPhoto, photoOf } from '#ui/fields/newPhotos.ts';
import { FormCard } from '#ui/forms/FormCard.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { useTask } from '#ui/useTask.ts';

const TEXTS = {
  id: {
    foto: 'Foto Produk',
    utama: 'Utama',
    catatan: 'PNG, JPG, WEBP · maks. 2 MB per foto · foto pertama jadi foto utama',
    diunggah: 'Foto berhasil diunggah',
    dihapus: 'Foto dihapus',
    gagalUnggah: 'Gagal mengunggah foto',
    gagalHapus: 'Gagal menghapus foto',
  },
  en: {
    foto: 'Product Photos',
    utama: 'Main',
    catatan: 'PNG, JPG, WEBP · max. 2 MB per photo · the first one is the main photo',
    diunggah: 'Photo uploaded successfully',
    dihapus: 'Photo deleted',
    gagalUnggah: 'Failed to upload photo',
    gagalHapus: 'Failed to delete photo',
  },
} satisfies TextDictionary;

interface PhotosProps {
  pictures: string[];
  onAdd: (files: File[]) => unknown;
  onRemove: (index: number) => unknown;
}

function Photos({ pictures, ...field }: PhotosProps) {
  const t = useT(TEXTS);
  return (
    <FormCard
      title={t('foto')}
      aside={
        <span className="numeric text-small text-ink-soft">
          {pictures.length} / {MOST_PHOTOS}
        </span>
      }
    >
      <ImageField
        label={t('foto')}
        pictures={pictures}
        max={MOST_PHOTOS}
        shrink={shrinkProductPhoto}
        firstMark={t('utama')}
        note={t('catatan')}
        {...field}
      />
    </FormCard>
  );
}

interface NewPhotosCardProps {
  photos: NewPhoto[];
  onChange: (photos: NewPhoto[]) => void;
}

/** The photos of a new product, which are sent once it is saved. */
export function NewPhotosCard({ photos, onChange }: NewPhotosCardProps) {
  const [isReading, setReading] = useState(false);
  async function add(files: File[]) {
    setReading(true);
    try {
      const added = await Promise.all(files.map(photoOf));
      onChange([...photos, ...added].slice(0, MOST_PHOTOS));
    } finally {
      setReading(false);
    }
  }
  return (
    // The form doesn't have them yet, and waits with its save.
    <div data-preparing={isReading || undefined}>
      <Photos
        pictures={photos.map(({ url }) => url)}
        onAdd={add}
        onRemove={(index) => onChange(photos.toSpliced(index, 1))}
      />
    </div>
  );
}

/** The photos of a stored product: each change is sent at once. */
export function StoredPhotosCard({ product }: { product: Product }) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const [images, setImages] = useState(product.images ?? []);
  const refresh = () => queryClient.invalidateQueries({ queryKey: PRODUCTS_KEY });

  async function add(files: File[]) {
    try {
      for (const file of files) setImages((await productsApi.addImage(product.id, file)).images);
      toast.success(t('diunggah'));
    } catch (failure) {
      toast.error(failureText(failure, t('gagalUnggah')));
    }
    void refresh();
  }

  const removal = useTask(async (index: number) => {
    setImages((await productsApi.removeImage(product.id, index, images[index]!)).images);
    toast.success(t('dihapus'));
    void refresh();
  }, t('gagalHapus'));

  return (
    <div data-saved>
      <Photos pictures={images} onAdd={add} onRemove={removal.start} />
    </div>
  );
}
