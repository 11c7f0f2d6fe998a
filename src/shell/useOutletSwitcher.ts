import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import type { TextDictionary } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { isFullAccessRole } from '#core/tokens.ts';
import { outletsQuery } from '#store/outletsQuery.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

export const OUTLET_TEXTS = {
  id: { pilihOutlet: 'Pilih Outlet', mengganti: 'Mengganti...' },
  en: { pilihOutlet: 'Choose Outlet', mengganti: 'Switching...' },
} satisfies TextDictionary;

/** The outlets that the user may move between, and the move itself. */
export function useOutletSwitcher() {
  const { user, switchOutlet } = useAuth();
  const failureText = useFailureText();
  const [open, setOpen] = useState(false);
  const [switching, setSwitching] = useState(false);
  const query = useQuery({
    ...outletsQuery,
    enabled: isFullAccessRole(user?.role) && Boolean(user?.outlet),
  });
  const outlets = query.data?.data ?? [];

  async function choose(outletId: string) {
    if (switching || outletId === user?.outlet?.id) {
      setOpen(false);
      return;
    }
    setSwitching(true);
    try {
      await switchOutlet(outletId);
    } catch (failure) {
      toast.error(failureText(failure, 'Gagal pindah outlet'));
    } finally {
      setSwitching(false);
      setOpen(false);
    }
  }

  return { user, outlets, open, setOpen, switching, canSwitch: outlets.length > 1, choose };
}
