import { type ReactNode, useEffect } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { drawerKey } from '#staff/shifts.ts';
import { useCurrentShift } from '#staff/useCurrentShift.ts';
import { Breadcrumb } from '#ui/Breadcrumb.tsx';
import { EmptyState } from '#ui/EmptyState.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

// Comes while the shift is being read.
const ShiftCloseForm = lazyPart(
  async () => (await import('#staff/shifts/ShiftCloseForm.tsx')).ShiftCloseForm,
);

const TEXTS = {
  id: {
    tutupShift: 'Tutup Shift',
    riwayat: 'Riwayat Shift',
    gagalMemuat: 'Gagal memuat shift',
    tidakAda: 'Tidak ada shift aktif',
    tidakAdaDesc: 'Tidak ada shift yang sedang berjalan saat ini.',
    bukaBaru: 'Buka Shift Baru',
  },
  en: {
    tutupShift: 'Close Shift',
    riwayat: 'Shift History',
    gagalMemuat: 'Failed to load the shift',
    tidakAda: 'No active shift',
    tidakAdaDesc: 'There is no shift currently running.',
    bukaBaru: 'Open New Shift',
  },
} satisfies TextDictionary;

export default function ShiftClosePage() {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const { currentShift, isShiftOpen, isLoading, failure, refetch } = useCurrentShift();
  useEffect(ShiftCloseForm.preload, []);

  const framed = (content: ReactNode) => (
    <div className="flex flex-col gap-4">
      <Breadcrumb parentLabel={t('riwayat')} parentHref="/shifts" currentLabel={t('tutupShift')} />
      {content}
    </div>
  );
  const loading = framed(<LoadingState rows={4} />);
  if (currentShift && isShiftOpen)
    return (
      <ShiftCloseForm
        // Where a colleague's shift runs instead, the count was of another drawer.
        key={drawerKey(currentShift)}
        shift={currentShift}
        meanwhile={loading}
      />
    );
  if (isLoading) return loading;
  return framed(
    failure ? (
      <ErrorState message={failureText(failure, t('gagalMemuat'))} onRetry={() => void refetch()} />
    ) : (
      <EmptyState
        title={t('tidakAda')}
        description={t('tidakAdaDesc')}
        action={{ label: t('bukaBaru'), href: '/shifts/open' }}
      />
    ),
  );
}
