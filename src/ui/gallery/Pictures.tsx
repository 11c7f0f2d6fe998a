import { useState } from 'react';
import { ImageField, usePictureUrls } from '#ui/fields/ImageField.tsx';

export default function Pictures() {
  const [photos, setPhotos] = useState<File[]>([]);
  const [logo, setLogo] = useState<File[]>([]);
  return (
    <div className="grid gap-6 md:grid-cols-2">
      <ImageField
        label="Foto produk"
        pictures={usePictureUrls(photos)}
        onAdd={(files) => setPhotos([...photos, ...files])}
        onRemove={(index) => setPhotos(photos.filter((_, other) => other !== index))}
        max={4}
        firstMark="Utama"
        note="PNG, JPG, WEBP. Maks. 2 MB per foto."
      />
      <ImageField label="Logo" pictures={usePictureUrls(logo)} onAdd={setLogo} />
    </div>
  );
}
