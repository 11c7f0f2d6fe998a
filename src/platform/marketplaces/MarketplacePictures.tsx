import { useMemo } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { MARKETPLACE_ASSETS, type MarketplaceEntries } from '#platform/marketplaces/marketplaceBody.ts';
import type { MarketplaceInstance } from '#platform/marketplaces/marketplaceInstance.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { ImageField, usePictureUrls } from '#ui/fields/ImageField.tsx';

const TEXTS = {
  id: {
    judul: 'Aset Brand',
    info: 'Logo, favicon, dan gambar share untuk marketplace ini.',
    logo: 'Ikon Logo',
    logoInfo:
      'Ikon kotak. Tampil di header (samping nama), avatar, & jadi dasar favicon. Kosong = inisial nama.',
    wordmark: 'Logo Panjang (Wordmark)',
    wordmarkInfo:
      'Logo horizontal (ikon + nama). Jika diisi, dipakai di header mart menggantikan ikon + teks nama.',
    favicon: 'Favicon',
    faviconInfo: 'Ikon kecil di tab browser. Kosong = pakai Ikon Logo di atas.',
    ogImage: 'Gambar Share (OG)',
    ogImageInfo:
      'Muncul saat link mart dibagikan ke WhatsApp/sosmed. Ideal 1200×600. Kosong = pakai Ikon Logo.',
  },
  en: {
    judul: 'Brand Assets',
    info: 'Logo, favicon, and share image for this marketplace.',
    logo: 'Logo Icon',
    logoInfo:
      'Square icon. Shown in the header (next to the name), avatars, & as the favicon base. Empty = name initials.',
    wordmark: 'Wordmark (Full Logo)',
    wordmarkInfo:
      'Horizontal logo (icon + name). When set, it replaces the icon + name text in the mart header.',
    faviconInfo: 'Small browser-tab icon. Empty = use the Logo Icon above.',
    ogImage: 'Share Image (OG)',
    ogImageInfo:
      'Shown when the mart link is shared to WhatsApp/social. Ideal 1200×600. Empty = use the Logo Icon.',
  },
} satisfies TextDictionary;

interface MarketplacePicturesProps {
  marketplace: MarketplaceInstance;
  pictures: MarketplaceEntries['pictures'];
  onChange: (changed: MarketplaceEntries['pictures']) => void;
}

/** The pictures of a marketplace; they are sent with the rest of its form. */
export function MarketplacePictures({ marketplace, pictures, onChange }: MarketplacePicturesProps) {
  const t = useT(TEXTS);
  return (
    <section className="flex flex-col gap-4 rounded-card border border-line p-4">
      <div>
        <h3 className="text-body font-semibold">{t('judul')}</h3>
        <p className="text-caption text-ink-soft">{t('info')}</p>
      </div>
      {MARKETPLACE_ASSETS.map(({ asset, url, ...shown }) => (
        <FormField key={asset} label={t(asset)}>
          <AssetImageSlot
            {...shown}
            label={t(asset)}
            hint={t(`${asset}Info`)}
            stored={marketplace[url]}
            chosen={pictures[asset]}
            onChange={(picture) => onChange({ [asset]: picture })}
          />
        </FormField>
      ))}
    </section>
  );
}

interface AssetImageSlotProps {
  label: string;
  hint: string;
  shape: string;
  largestMB: number;
  stored: string | null;
  /** A new picture, or null for one that goes. */
  chosen: File | null | undefined;
  onChange: (picture: File | null) => void;
}

function AssetImageSlot({ label, hint, stored, chosen, onChange, ...look }: AssetImageSlotProps) {
  const urls = usePictureUrls(useMemo(() => (chosen ? [chosen] : []), [chosen]));
  const before = chosen === undefined && stored ? [stored] : [];
  return (
    <ImageField
      {...look}
      label={label}
      note={hint}
      pictures={chosen ? urls : before}
      onAdd={([file]) => onChange(file!)}
      onRemove={() => onChange(null)}
    />
  );
}
