import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';

const TEXTS = {
  id: { batal: 'Batal', menyimpan: 'Menyimpan…' },
  en: { batal: 'Cancel', menyimpan: 'Saving…' },
} satisfies TextDictionary;

interface FormActionBarProps {
  cancelHref: string;
  onCancel?: () => void;
  saving?: boolean;
  saveLabel: string;
  savingLabel?: string;
  disabled?: boolean;
  /** Over the buttons: what the form comes to. */
  summary?: ReactNode;
}

/** Cancel and save at the foot of a `<form>` on phones. */
export function FormActionBar({
  cancelHref,
  onCancel,
  saving,
  saveLabel,
  savingLabel,
  disabled,
  summary,
}: FormActionBarProps) {
  const t = useT(TEXTS);
  return (
    <div className="fixed inset-x-0 bottom-0 z-40 border-t border-line bg-surface pb-safe md:hidden">
      {summary && <div className="px-4 pt-2">{summary}</div>}
      <div className="flex gap-3 px-4 py-3">
        <Link
          to={cancelHref}
          onClick={onCancel}
          className="flex h-12 flex-1 items-center justify-center rounded-control border border-line text-body font-semibold text-ink"
        >
          {t('batal')}
        </Link>
        <Button type="submit" look="primary" className="h-12 flex-2" busy={saving} disabled={disabled}>
          {saving ? (savingLabel ?? t('menyimpan')) : saveLabel}
        </Button>
      </div>
    </div>
  );
}
