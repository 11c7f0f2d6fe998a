import type { ImportOutcome } from '#catalog/spreadsheet/importRows.ts';
import { useImportTexts } from '#catalog/spreadsheet/useImportTexts.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    hasil: 'Hasil Impor',
    gagalBaris: '{n} baris gagal',
    tanpaAlasan: 'Ditolak. Periksa apakah namanya sudah dipakai produk lain.',
    tersisa: '{n} baris belum dikirim.',
    lanjutkan: 'Lanjutkan',
    selesai: 'Selesai',
    gagal: 'Gagal mengimpor',
  },
  en: {
    hasil: 'Import Result',
    gagalBaris: '{n} rows failed',
    tanpaAlasan: 'Refused. Check whether another product has this name already.',
    tersisa: '{n} rows were not sent yet.',
    lanjutkan: 'Continue',
    selesai: 'Done',
    gagal: 'Import failed',
  },
} satisfies TextDictionary;

interface ImportResultDialogProps {
  outcome: ImportOutcome;
  /** Sends the rows that are left. */
  onContinue: () => void;
  onClose: () => void;
}

/** Which rows of an import were refused and why, and what is still to be sent. */
export function ImportResultDialog({ outcome, onContinue, onClose }: ImportResultDialogProps) {
  const t = useT(TEXTS);
  const { summaryText } = useImportTexts();
  const failureText = useFailureText();
  const { summary, left, failure } = outcome;
  return (
    <Modal
      isOpen
      onClose={onClose}
      title={t('hasil')}
      footer={
        <div className="flex gap-3 md:justify-end">
          <Button
            look={left.length > 0 ? 'secondary' : 'primary'}
            className="flex-1 md:flex-none"
            onClick={onClose}
          >
            {t('selesai')}
          </Button>
          {left.length > 0 && (
            <Button look="primary" className="flex-1 md:flex-none" onClick={onContinue}>
              {t('lanjutkan')}
            </Button>
          )}
        </div>
      }
    >
      <div className="flex flex-col gap-4 text-body">
        {left.length > 0 && (
          <ErrorBox
            message={`${failureText(failure, t('gagal'))} ${t('tersisa', { n: formatNumber(left.length) })}`}
          />
        )}
        <p className="font-semibold">{summaryText(summary)}</p>
        {summary.errors.length > 0 && (
          <section>
            <h3 className="mb-1 font-semibold text-danger">
              {t('gagalBaris', { n: formatNumber(summary.errors.length) })}
            </h3>
            <ul className="max-h-80 overflow-y-auto rounded-control border border-line">
              {summary.errors.map(({ nama, alasan }, index) => (
                <li key={index} className="border-t border-line px-3 py-2 first:border-t-0">
                  <span className="block font-medium">{nama || '–'}</span>
                  <span className="text-small text-ink-soft">{alasan ?? t('tanpaAlasan')}</span>
                </li>
              ))}
            </ul>
          </section>
        )}
      </div>
    </Modal>
  );
}
