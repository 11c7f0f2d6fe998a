import { type TextDictionary, useT } from '#core/lang.tsx';
import type { KasAccount } from '#finance/kas.ts';
import type { SelectOption } from '#ui/fields/SelectOptions.tsx';

type KasType = KasAccount['type'];

const TEXTS = {
  id: { tunai: 'Tunai', bank: 'Bank', ewallet: 'E-Wallet' },
  en: { tunai: 'Cash' },
} satisfies TextDictionary;

export const KAS_TYPES: { type: KasType; icon: string; tone: 'green' | 'blue' | 'purple' }[] = [
  { type: 'tunai', icon: 'solar:wallet-money-linear', tone: 'green' },
  { type: 'bank', icon: 'solar:buildings-2-linear', tone: 'blue' },
  { type: 'ewallet', icon: 'solar:card-linear', tone: 'purple' },
];

export function useKasTypeLabel(): (type: KasType) => string {
  return useT(TEXTS);
}

export function useKasTypeOptions(): SelectOption<KasType>[] {
  const label = useKasTypeLabel();
  return KAS_TYPES.map(({ type }) => ({ id: type, name: label(type) }));
}
