import { useCallback, useEffect, useState } from 'react';
import { getClockError } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useSyncMoments } from '#offline/useSyncMoments.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    jamSalah: 'Tanggal atau jam perangkat ini salah',
    jamSalahDesc:
      'Laporan "Hari Ini" dan tanggal di struk ikut salah. Nyalakan tanggal, jam, dan zona waktu otomatis di pengaturan perangkat.',
  },
  en: {
    jamSalah: "This device's date or time is wrong",
    jamSalahDesc:
      'Reports of "Today" and the dates on receipts are wrong too. Switch on automatic date, time and time zone in the settings of the device.',
  },
} satisfies TextDictionary;

const TOLERATED_MS = 30 * 60_000;

/** All days are the device's own: who uses one with a wrong clock is told. */
export function useClockCheck(): void {
  const t = useT(TEXTS);
  const [isWrong, setWrong] = useState(false);
  useSyncMoments(useCallback(() => setWrong(Math.abs(getClockError()) > TOLERATED_MS), []));

  // biome-ignore lint/correctness/useExhaustiveDependencies: said once, in the language of that moment
  useEffect(() => {
    if (!isWrong) return;
    const duration = Number.POSITIVE_INFINITY;
    toast.warning(t('jamSalah'), { id: 'clock', description: t('jamSalahDesc'), duration });
  }, [isWrong]);
}
