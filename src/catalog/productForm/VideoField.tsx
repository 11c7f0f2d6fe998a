import { youtubeIdOf } from '#catalog/productForm/youtubeLink.ts';
import type { Product } from '#catalog/products.ts';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { TextField } from '#ui/fields/TextField.tsx';

const TEXTS = {
  id: {
    video: 'Video Produk (link YouTube)',
    catatan:
      'Diunduh 720p & disimpan di server (proses di latar belakang). Video harus publik (bukan privat/unlisted). Shorts vertikal cocok untuk feed. Kosongkan untuk menghapus video.',
    diproses: '⏳ Video sedang diproses…',
    gagal:
      '⚠ Gagal memproses video. Pastikan link benar & video PUBLIK (bukan privat/unlisted/dihapus), lalu simpan ulang.',
    tidakDikenali: 'Link YouTube tidak dikenali.',
    tersimpan: '✓ Tersimpan di server ({orientation})',
  },
  en: {
    video: 'Product Video (YouTube link)',
    catatan:
      'Downloaded in 720p & stored on the server (in the background). The video must be public (not private/unlisted). Vertical Shorts suit the feed. Leave empty to remove the video.',
    diproses: '⏳ Video is being processed…',
    gagal:
      '⚠ Failed to process video. Make sure the link is correct & the video is PUBLIC (not private/unlisted/deleted), then save again.',
    tidakDikenali: 'YouTube link not recognized.',
    tersimpan: '✓ Saved on server ({orientation})',
  },
} satisfies TextDictionary;

interface VideoFieldProps {
  value: string;
  onChange: (link: string) => void;
  product?: Product;
}

/** The link of a product's video, with the video itself. */
export function VideoField({ value, onChange, product }: VideoFieldProps) {
  const t = useT(TEXTS);
  const status = product?.videoStatus;
  return (
    <div className="flex flex-col gap-3">
      <TextField
        label={t('video')}
        value={value}
        onChange={onChange}
        placeholder="https://youtu.be/… / https://www.youtube.com/watch?v=…"
        note={t('catatan')}
      />
      {status === 'processing' && <p className="text-small text-ink-soft">{t('diproses')}</p>}
      {status === 'failed' && <p className="text-small text-danger">{t('gagal')}</p>}
      {value.trim() !== '' && <VideoPreview id={youtubeIdOf(value)} product={product} />}
    </div>
  );
}

function VideoPreview({ id, product }: { id: string | undefined; product?: Product }) {
  const t = useT(TEXTS);
  if (!id) return <p className="text-small text-danger">{t('tidakDikenali')}</p>;
  if (!product?.videoUrl || product.youtubeId !== id)
    return (
      <iframe
        title="Preview video"
        src={`https://www.youtube.com/embed/${id}`}
        allowFullScreen
        className="aspect-video w-full max-w-xl rounded-control bg-surface-sunken"
      />
    );
  const isVertical = product.videoOrientation === 'vertical';
  return (
    <figure>
      {/* biome-ignore lint/a11y/useMediaCaption: the shop's own film has none */}
      <video
        src={product.videoUrl}
        poster={product.videoThumb ?? undefined}
        controls
        playsInline
        preload="metadata"
        className={cn(
          'rounded-control bg-ink',
          isVertical ? 'aspect-9/16 w-60' : 'aspect-video w-full max-w-xl',
        )}
      />
      <figcaption className="mt-1 text-small text-success">
        {t('tersimpan', { orientation: product.videoOrientation ?? 'video' })}
      </figcaption>
    </figure>
  );
}
