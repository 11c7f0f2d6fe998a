import type { ProductVariant } from '#catalog/products.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { DialogButtons } from '#ui/overlays/DialogButtons.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: {
    judul: 'Hapus varian lama?',
    akibat: 'Dengan pilihan yang sekarang, varian ini dihapus bersama stoknya:',
    stok: 'stok {n}',
    batal: 'Batal',
    hapus: 'Hapus & Simpan',
  },
  en: {
    judul: 'Delete old variants?',
    akibat: 'With what is chosen now, these variants are deleted together with their stock:',
    stok: 'stock {n}',
    batal: 'Cancel',
    hapus: 'Delete & Save',
  },
} satisfies TextDictionary;

/** What a save would delete, and the ways out of the question. */
export interface Removal {
  variants: ProductVariant[];
  confirm: () => void;
  keep: () => void;
}

export function RemovedVariantsDialog({
  variants,
  confirm,
  keep,
  onClose,
}: Removal & { onClose: () => void }) {
  const t = useT(TEXTS);
  const answer = (way: () => void) => () => {
    way();
    onClose();
  };
  return (
    <Modal isOpen onClose={answer(keep)} title={t('judul')} size="sm">
      <p className="text-body text-ink-soft">{t('akibat')}</p>
      <ul className="mt-3 mb-5 max-h-64 overflow-y-auto rounded-control bg-surface-muted px-3">
        {variants.map(({ id, variantValues, stock }) => (
          <li key={id} className="flex justify-between gap-3 border-t border-line py-2 first:border-t-0">
            <span className="min-w-0 font-semibold break-words">
              {variantValues.map(({ value }) => value).join(' / ')}
            </span>
            <span className="numeric shrink-0 text-ink-soft">{t('stok', { n: formatNumber(stock) })}</span>
          </li>
        ))}
      </ul>
      <DialogButtons>
        <Button onClick={answer(keep)}>{t('batal')}</Button>
        <Button look="danger" onClick={answer(confirm)}>
          {t('hapus')}
        </Button>
      </DialogButtons>
    </Modal>
  );
}
