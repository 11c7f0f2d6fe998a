import { useAuthorizedObjectUrl } from '#payments/useAuthorizedObjectUrl.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

interface DocPreviewModalProps {
  /** Of the file, below the API's own. */
  path: string;
  label: string;
  contentType: string;
  onClose: () => void;
}

/** A paper that a store has sent in. */
export function DocPreviewModal({ path, label, contentType, onClose }: DocPreviewModalProps) {
  const { url, error } = useAuthorizedObjectUrl(path);
  function content() {
    if (error) return <ErrorState message="Gagal memuat dokumen" />;
    if (!url) return <LoadingState rows={3} />;
    if (contentType === 'application/pdf')
      return <iframe src={url} title={label} className="h-[70dvh] w-full rounded-control" />;
    return <img src={url} alt={label} className="w-full rounded-control" />;
  }
  return (
    <Modal isOpen onClose={onClose} title={label} size="lg">
      {content()}
    </Modal>
  );
}
