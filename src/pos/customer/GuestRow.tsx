import { type TextDictionary, useT } from '#core/lang.tsx';
import { CustomerRow } from '#pos/customer/CustomerRow.tsx';

const TEXTS = {
  id: { tamu: 'Tamu', tanpaDataPelanggan: 'Tanpa data pelanggan' },
  en: { tamu: 'Guest', tanpaDataPelanggan: 'No customer data' },
} satisfies TextDictionary;

interface GuestRowProps {
  isSelected: boolean;
  onPick: () => void;
}

/** Chooses no customer. */
export function GuestRow(props: GuestRowProps) {
  const t = useT(TEXTS);
  const lead = (
    <span className="flex size-10 shrink-0 items-center justify-center rounded-full bg-surface-sunken font-bold text-ink-soft">
      ?
    </span>
  );
  return <CustomerRow {...props} lead={lead} name={t('tamu')} detail={t('tanpaDataPelanggan')} />;
}
