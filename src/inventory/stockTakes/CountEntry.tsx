import { type FormEvent, useId, useState } from 'react';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { OpnameLine } from '#inventory/stockTakes/counting.ts';
import { useCountField } from '#inventory/stockTakes/useCountField.ts';
import { useTypingScanner } from '#scanner/useTypingScanner.ts';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: {
    sistem: 'Stok Sistem: {n}',
    sudah: 'Sudah dihitung {n}. Jumlah yang Anda isi menggantikan angka ini, tidak menambah.',
    fisik: 'Jumlah fisik',
    simpan: 'Simpan',
    simpanScan: 'Simpan & scan lagi',
  },
  en: {
    sistem: 'System Stock: {n}',
    sudah: 'Already counted {n}. The quantity you enter replaces it, it does not add.',
    fisik: 'Physical quantity',
    simpan: 'Save',
    simpanScan: 'Save & scan again',
  },
} satisfies TextDictionary;

interface CountEntryProps {
  line: OpnameLine;
  count: string;
  onSave: (count: string, scansOn: boolean) => void;
  /** A scanner that types goes on to the next product by itself. */
  isProduct: (code: string) => boolean;
  onNext: (code: string, count: string) => void;
  onClose: () => void;
}

/** The number of one product, right after it was scanned. Enter goes on to the next one. */
export function CountEntry({ line, count, onSave, isProduct, onNext, onClose }: CountEntryProps) {
  const t = useT(TEXTS);
  const formId = useId();
  const [typed, setTyped] = useState(count);
  const countField = useCountField(typed, setTyped);
  useTypingScanner({ onScan: (code, before = '') => onNext(code, before), isProduct, inDialog: true });
  function submit(event: FormEvent) {
    event.preventDefault();
    if (typed) onSave(typed, true);
  }
  return (
    <Modal
      isOpen
      onClose={onClose}
      title={line.name}
      size="sm"
      footer={
        <div className="flex gap-2">
          <Button className="flex-1" disabled={!typed} onClick={() => onSave(typed, false)}>
            {t('simpan')}
          </Button>
          <Button type="submit" form={formId} look="primary" className="flex-2" disabled={!typed}>
            {t('simpanScan')}
          </Button>
        </div>
      }
    >
      <form id={formId} noValidate onSubmit={submit} className="flex flex-col gap-3">
        <p className="text-body">{t('sistem', { n: formatNumber(line.system) })}</p>
        {count && <p className="text-small text-warning">{t('sudah', { n: formatNumber(Number(count)) })}</p>}
        <FormField label={t('fisik')}>
          <input
            // biome-ignore lint/a11y/noAutofocus: the dialog was opened to type this number
            autoFocus
            inputMode="numeric"
            autoComplete="off"
            {...countField}
            className={`${inputClass} numeric`}
          />
        </FormField>
      </form>
    </Modal>
  );
}
