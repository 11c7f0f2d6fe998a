import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { OpnameLine } from '#inventory/stockTakes/counting.ts';
import { HintBox } from '#ui/HintBox.tsx';
import { ConfirmDialog } from '#ui/overlays/ConfirmDialog.tsx';

const TEXTS = {
  id: {
    terapkan: 'Terapkan hasil hitung?',
    terapkanDesc:
      '{n} produk dihitung, {d} di antaranya selisih. Stok {gudang} akan disamakan dengan hasil hitung. Produk yang tidak dihitung tidak berubah.',
    yaTerapkan: 'Ya, terapkan',
    berubah:
      'Stok {n} produk berubah setelah dihitung, misalnya karena terjual. Hitung lagi supaya stoknya benar: {names}',
  },
  en: {
    terapkan: 'Apply the count?',
    terapkanDesc:
      '{n} products counted, {d} with variance. {gudang} stock will be set to the counted quantities. Products you did not count stay unchanged.',
    yaTerapkan: 'Yes, apply',
    berubah:
      'The stock of {n} products changed after they were counted, perhaps by a sale. Count them again to get it right: {names}',
  },
} satisfies TextDictionary;

interface ApplyCountDialogProps {
  onClose: () => void;
  onConfirm: () => void;
  counted: number;
  /** Those whose count isn't the system's stock. */
  different: number;
  outletName: string;
  /** Those whose stock has changed since: it would be undone. */
  moved: OpnameLine[];
}

/** The question before the stock is set to what was counted. */
export function ApplyCountDialog({
  counted,
  different,
  outletName,
  moved,
  ...dialog
}: ApplyCountDialogProps) {
  const t = useT(TEXTS);
  return (
    <ConfirmDialog
      isOpen
      {...dialog}
      title={t('terapkan')}
      description={
        <>
          {t('terapkanDesc', { n: formatNumber(counted), d: formatNumber(different), gudang: outletName })}
          {moved.length > 0 && (
            <HintBox tone="warning" className="mt-3 max-h-40 overflow-y-auto">
              {t('berubah', {
                n: formatNumber(moved.length),
                names: moved.map(({ name }) => name).join(', '),
              })}
            </HintBox>
          )}
        </>
      }
      confirmLabel={t('yaTerapkan')}
      confirmVariant="primary"
    />
  );
}
