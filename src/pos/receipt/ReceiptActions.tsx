import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PrintOptions } from '#printing/printReceipt.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { MenuButton } from '#ui/overlays/MenuButton.tsx';

const TEXTS = {
  id: {
    cetak: 'Cetak',
    cetakStruk: 'Cetak Struk',
    printerThermal: 'Printer thermal',
    cetakFaktur: 'Cetak Faktur (Dot Matrix)',
    bagikan: 'Bagikan',
    baru: 'Baru',
  },
  en: {
    cetak: 'Print',
    cetakStruk: 'Print Receipt',
    printerThermal: 'Thermal printer',
    cetakFaktur: 'Print Invoice (Dot Matrix)',
    bagikan: 'Share',
    baru: 'New',
  },
} satisfies TextDictionary;

/** Narrow, so that the next sale gets the room. */
const SIDE_BUTTON = 'h-13 w-18 flex-col gap-0.5 px-0 text-caption';

interface ReceiptActionsProps {
  /** Outside the phone app the cashier chooses between two formats. */
  isWeb: boolean;
  isPrinting: boolean;
  onPrint: (format?: PrintOptions['format']) => void;
  onShare: () => void;
  onNew: () => void;
  /** In pixels. */
  maxWidth?: number;
  hideShare?: boolean;
}

/** What the cashier does with a receipt, and the way to the next sale. */
export function ReceiptActions({
  isWeb,
  isPrinting,
  onPrint,
  onShare,
  onNew,
  maxWidth,
  hideShare = false,
}: ReceiptActionsProps) {
  const t = useT(TEXTS);
  return (
    <div className="border-t border-line bg-surface px-4 pt-3 pb-safe print:hidden">
      <div style={{ maxWidth }} className="mx-auto mb-3 flex gap-2">
        {isWeb ? (
          <MenuButton
            upward
            shielded
            label={t('cetak')}
            className={buttonClass('secondary', SIDE_BUTTON)}
            entries={[
              {
                label: t('cetakStruk'),
                hint: t('printerThermal'),
                icon: 'solar:bill-list-linear',
                onClick: () => onPrint('thermal'),
              },
              {
                label: t('cetakFaktur'),
                hint: 'Epson LX-310',
                icon: 'solar:document-text-linear',
                onClick: () => onPrint('dotmatrix'),
                apart: true,
              },
            ]}
          >
            <Icon name="solar:printer-linear" />
            <span className="flex items-center gap-0.5">
              {t('cetak')}
              <Icon name="solar:alt-arrow-up-linear" className="size-3" />
            </span>
          </MenuButton>
        ) : (
          <Button
            icon="solar:printer-linear"
            busy={isPrinting}
            className={SIDE_BUTTON}
            onClick={() => onPrint()}
          >
            {t('cetak')}
          </Button>
        )}
        {!hideShare && (
          <Button icon="solar:share-linear" className={SIDE_BUTTON} onClick={onShare}>
            {t('bagikan')}
          </Button>
        )}
        <Button
          look="primary"
          icon="solar:add-circle-linear"
          className="h-13 min-w-0 flex-1 text-section"
          onClick={onNew}
        >
          {t('baru')}
        </Button>
      </div>
    </div>
  );
}
