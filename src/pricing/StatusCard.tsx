import { type TextDictionary, useT } from '#core/lang.tsx';
import { CardNote, FormCard } from '#ui/FormPage.tsx';
import { Switch } from '#ui/Switch.tsx';

const TEXTS = {
  id: { status: 'Status', aktif: 'Aktif', nonaktif: 'Nonaktif' },
  en: { status: 'Status', aktif: 'Active', nonaktif: 'Inactive' },
} satisfies TextDictionary;

interface StatusCardProps {
  isActive: boolean;
  onChange: (isActive: boolean) => void;
  /** What the status does. */
  note: string;
}

/** Switches the record of a form on and off. */
export function StatusCard({ isActive, onChange, note }: StatusCardProps) {
  const t = useT(TEXTS);
  return (
    <FormCard
      title={t('status')}
      aside={
        <span className="flex items-center gap-3 text-body font-semibold">
          <span className={isActive ? 'text-success' : 'text-ink-soft'}>
            {t(isActive ? 'aktif' : 'nonaktif')}
          </span>
          <Switch label={t('status')} checked={isActive} onChange={onChange} />
        </span>
      }
    >
      <CardNote>{note}</CardNote>
    </FormCard>
  );
}
