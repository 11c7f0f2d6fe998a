import { type TextDictionary, useT } from '#core/lang.tsx';
import { ScannerView, type ScannerViewProps } from '#scanner/ScannerView.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: { title: 'Scan Barcode' },
  en: {},
} satisfies TextDictionary;

interface BarcodeScannerModalProps extends ScannerViewProps {
  /** The caller closes the scanner by no longer showing it, also after a scan. */
  onClose: () => void;
  title?: string;
}

/** Reads barcodes and QR codes with the camera: one, or as many as come while it is open. */
export function BarcodeScannerModal({ onClose, title, ...view }: BarcodeScannerModalProps) {
  const t = useT(TEXTS);
  return (
    <Modal isOpen onClose={onClose} title={title ?? t('title')} size="sm" closeOnBackdrop={false}>
      <ScannerView {...view} />
    </Modal>
  );
}
