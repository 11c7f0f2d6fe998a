import { type ChangeEvent, useLayoutEffect, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { drawIcon, type IconLook, iconFile, readPicture } from '#ui/appIcon/launcherIcon.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    bukanGambar: 'File harus berupa gambar',
    gagalBaca: 'Gagal membaca gambar',
    gagalProses: 'Gagal memproses gambar',
  },
  en: {
    bukanGambar: 'File must be an image',
    gagalBaca: 'Failed to read image',
    gagalProses: 'Failed to process image',
  },
} satisfies TextDictionary;

/** A square icon that is made of any picture: what its canvas shows is what `file` gives. */
export function useLauncherIcon() {
  const t = useT(TEXTS);
  const canvas = useRef<HTMLCanvasElement>(null);
  const [picture, setPicture] = useState<HTMLImageElement>();
  const [look, setLook] = useState<IconLook>({ backdrop: 'none', zoom: 100 });
  useLayoutEffect(() => {
    if (picture) drawIcon(canvas.current!, picture, look);
  }, [picture, look]);

  return {
    canvas,
    look,
    changeLook: (change: Partial<IconLook>) => setLook((before) => ({ ...before, ...change })),
    /** Nothing has a canvas until a picture was chosen. */
    hasPicture: picture !== undefined,
    async pick({ target }: ChangeEvent<HTMLInputElement>) {
      const file = target.files?.[0];
      // The same file can be chosen again.
      target.value = '';
      if (!file) return;
      if (!file.type.startsWith('image/')) return void toast.error(t('bukanGambar'));
      await readPicture(file).then(setPicture, () => toast.error(t('gagalBaca')));
    },
    async file(name: string): Promise<File> {
      const file = await iconFile(canvas.current!, name);
      if (!file) throw new Error(t('gagalProses'));
      return file;
    },
  };
}
