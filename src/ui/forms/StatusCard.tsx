import { type TextDictionary, useT } from '#core/lang.tsx';
import { CardNote, CardSwitch, FormCard } from '#ui/forms/FormCard.tsx';

const TEXTS = {
  id: { status: 'Status', aktif: 'Aktif', nonaktif: 'Nonaktif' },
  en: { aktif: 'Active', nonaktif: 'Inactive' },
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
        <CardSwitch
          label={t('status')}
          state={t(isActive ? 'aktif' : 'nonaktif')}
          isOn={isActive}
          onChange={onChange}
        />
      }
    >
      <CardNote>{note}</CardNote>
    </FormCard>
  );
}
