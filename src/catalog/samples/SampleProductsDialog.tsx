import { useQueryClient } from '@tanstack/react-query';
import type { Category } from '#catalog/categories.ts';
import { PRODUCTS_KEY } from '#catalog/products.ts';
import { createSampleProducts } from '#catalog/samples/createSampleProducts.ts';
import type { SampleSet } from '#catalog/samples/sampleProducts.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    judul: 'Buat Produk Dummy',
    pilih: 'Pilih kategori. 20 produk contoh (lengkap dengan gambar) akan langsung dibuat.',
    elektronik: 'Elektronik',
    info_elektronik: '20 produk Selaras. HP, TWS, aksesori.',
    gamis: 'Gamis & Hijab',
    info_gamis: '20 produk busana muslimah. Hijab, pashmina, blouse.',
    makanan: 'Makanan & Minuman',
    info_makanan: '20 menu warung. Makanan berat, gorengan, minuman.',
    berhasil: '{n} produk dummy berhasil ditambahkan',
    gagal: 'Gagal membuat beberapa produk dummy',
  },
  en: {
    judul: 'Create Dummy Products',
    pilih: 'Pick a category. 20 sample products (with pictures) are created at once.',
    elektronik: 'Electronics',
    info_elektronik: '20 Selaras products. Phones, earbuds, accessories.',
    gamis: 'Muslim Wear',
    info_gamis: '20 modest-fashion products. Hijab, pashmina, blouses.',
    makanan: 'Food & Drinks',
    info_makanan: '20 warung menu items. Meals, snacks, drinks.',
    berhasil: '{n} dummy products added successfully',
    gagal: 'Failed to create some dummy products',
  },
} satisfies TextDictionary;

const SETS: { set: SampleSet; icon: string }[] = [
  { set: 'elektronik', icon: 'solar:smartphone-linear' },
  { set: 'gamis', icon: 'solar:t-shirt-linear' },
  { set: 'makanan', icon: 'solar:cup-hot-linear' },
];

interface SampleProductsDialogProps {
  isOpen: boolean;
  categories: readonly Category[];
  onBusy: (isBusy: boolean) => void;
  onClose: () => void;
}

/** Fills a new shop's catalogue with products to try it with. */
export function SampleProductsDialog({ isOpen, categories, onBusy, onClose }: SampleProductsDialogProps) {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();

  async function create(set: SampleSet) {
    onClose();
    onBusy(true);
    const { asked, created } = await createSampleProducts(set, categories);
    onBusy(false);
    void queryClient.invalidateQueries({ queryKey: PRODUCTS_KEY });
    if (created === asked) toast.success(t('berhasil', { n: created }));
    else toast.error(t('gagal'));
  }

  return (
    <Modal isOpen={isOpen} onClose={onClose} title={t('judul')}>
      <p className="text-ink-soft">{t('pilih')}</p>
      <div className="mt-3 flex flex-col gap-2">
        {SETS.map(({ set, icon }) => (
          <button
            key={set}
            type="button"
            onClick={() => void create(set)}
            className="flex items-center gap-3 rounded-control border border-line px-4 py-3 text-left hover:border-accent hover:bg-surface-muted"
          >
            <Icon name={icon} className="size-6 text-accent" />
            <span className="min-w-0 flex-1">
              <span className="block font-semibold">{t(set)}</span>
              <span className="text-small text-ink-soft">{t(`info_${set}`)}</span>
            </span>
            <Icon name="solar:alt-arrow-right-linear" className="text-ink-faint" />
          </button>
        ))}
      </div>
    </Modal>
  );
}
