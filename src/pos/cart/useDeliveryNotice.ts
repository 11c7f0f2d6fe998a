import { type TextDictionary, useT } from '#core/lang.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: { dibatalkan: 'Pengiriman tadi ke alamat {name}. Pilih lagi alamat dan kurirnya.' },
  en: { dibatalkan: "The delivery was to {name}'s address. Choose the address and courier again." },
} satisfies TextDictionary;

/** Tells that a delivery has gone with the customer it was booked for. */
export function useDeliveryNotice() {
  const t = useT(TEXTS);
  return (name: string | null) => toast.warning(t('dibatalkan', { name: name ?? '' }));
}
