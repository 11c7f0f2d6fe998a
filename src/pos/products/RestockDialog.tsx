import { useQueryClient } from '@tanstack/react-query';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { StockAdjustDialog } from '#inventory/stock/StockAdjustDialog.tsx';
import { useStockWrites } from '#inventory/stock/useStockWrites.ts';
import type { PosProduct } from '#pos/posApi.ts';
import { renewGoods } from '#pos/products/renewGoods.ts';
import { useRefuge } from '#shell/useRefuge.ts';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: {
    isi: 'Di catatan, barang ini habis. Kalau barangnya ada, isi jumlahnya dan langsung jual.',
    habis: '{name} habis',
    minta: 'Kalau barangnya ada, minta pemilik toko menambah stoknya.',
  },
  en: {
    isi: 'By the books this is sold out. If you have it, enter how many and sell it at once.',
    habis: '{name} is sold out',
    minta: 'If you do have it, ask the owner to add to its stock.',
  },
} satisfies TextDictionary;

interface RestockDialogProps {
  product: PosProduct;
  onRestocked: (product: PosProduct) => void;
  onClose: () => void;
}

/** The customer holds what the books have none of: a new shop has often entered no stock yet. */
export function RestockDialog({ product, onRestocked, onClose }: RestockDialogProps) {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const { adjust } = useStockWrites();
  const mayRestock = !useRefuge()('/stok');

  if (!mayRestock)
    return (
      <Modal isOpen onClose={onClose} title={t('habis', { name: product.name })} size="sm">
        <p className="text-body text-ink-soft">{t('minta')}</p>
      </Modal>
    );
  return (
    <StockAdjustDialog
      item={{ id: product.id, name: product.name, stock: product.stock ?? 0, minStock: 0 }}
      mode="tambah"
      hint={t('isi')}
      onSave={async (adjusting) => {
        await adjust.mutateAsync(adjusting);
        await renewGoods(queryClient, [{ productId: product.id }]);
        onRestocked(product);
      }}
      onClose={onClose}
    />
  );
}
