import { useEffect } from 'react';
import { useNavigate } from 'react-router';
import { formatDate, localDayOf, todayLocal } from '#core/dates.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { saleTime } from '#offline/sales/saleTime.ts';
import type { Shift } from '#staff/shifts.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    belumDitutup: 'Shift sejak {waktu} belum ditutup.',
    tutupShift: 'Tutup Shift',
  },
  en: {
    belumDitutup: 'The shift since {waktu} is still open.',
    tutupShift: 'Close Shift',
  },
} satisfies TextDictionary;

/** Who sells past midnight is still in the same shift. */
const NIGHT_MS = 12 * 60 * 60_000;
/** No longer, as the notice covers the search. */
const SHOWN_MS = 8000;

/** The shifts that the notice was shown for since the app started: each is named once. */
const told = new Set<string>();

/** Yesterday's shift, which nobody closed, would count two days' money together. */
export function useOldShiftNotice(shift: Shift | null) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const navigate = useNavigate();
  useEffect(() => {
    if (!shift || told.has(shift.id) || localDayOf(shift.openTime) === todayLocal()) return;
    // On a device whose clock is ahead each shift would seem old.
    if (saleTime().getTime() - Date.parse(shift.openTime) < NIGHT_MS) return;
    told.add(shift.id);
    toast.warning(t('belumDitutup', { waktu: formatDate(shift.openTime, lang, 'dateTime') }), {
      duration: SHOWN_MS,
      action: { label: t('tutupShift'), run: () => void navigate('/shifts/close') },
    });
  }, [shift, t, lang, navigate]);
}
