import type { KasAccount } from '#finance/kas.ts';
import { useKasTypeLabel } from '#finance/useKasTypeLabel.ts';
import type { SelectOption } from '#ui/fields/SelectOptions.tsx';

type KasType = KasAccount['type'];

interface KasLook {
  type: KasType;
  icon: string;
  tone: 'green' | 'blue' | 'purple';
  /** Of what such accounts hold. */
  text: string;
}

export const KAS_TYPES: KasLook[] = [
  { type: 'tunai', icon: 'solar:wallet-money-linear', tone: 'green', text: 'text-success' },
  { type: 'bank', icon: 'solar:buildings-2-linear', tone: 'blue', text: 'text-info' },
  { type: 'ewallet', icon: 'solar:card-linear', tone: 'purple', text: 'text-purple' },
];

export function useKasTypeOptions(): SelectOption<KasType>[] {
  const label = useKasTypeLabel();
  return KAS_TYPES.map(({ type }) => ({ id: type, name: label(type) }));
}
