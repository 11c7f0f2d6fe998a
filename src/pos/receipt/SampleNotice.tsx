import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { contoh: 'Ini hanya contoh, belum ada pesanan.', bukaKasir: 'Buka kasir' },
  en: { contoh: 'This is only a sample, there is no order yet.', bukaKasir: 'Open the cashier' },
} satisfies TextDictionary;

/** Above a step of the sale that was opened without a sale. */
export function SampleNotice() {
  const t = useT(TEXTS);
  return (
    <p className="flex shrink-0 items-center gap-2 bg-warning-soft px-4 text-small text-warning print:hidden">
      <Icon name="solar:info-circle-linear" className="size-4" />
      <span className="min-w-0 flex-1 py-2">{t('contoh')}</span>
      <Link to="/pos" replace className="flex h-11 items-center font-semibold underline">
        {t('bukaKasir')}
      </Link>
    </p>
  );
}
