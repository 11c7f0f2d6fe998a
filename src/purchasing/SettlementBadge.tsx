import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PurchaseReturn, Settlement } from '#purchasing/purchaseReturns.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TEXTS = {
  id: { hutang: 'Potong hutang', kas: 'Uang kembali', tukar: 'Tukar barang' },
  en: { hutang: 'Debt deduction', kas: 'Cash refund', tukar: 'Exchange goods' },
} satisfies TextDictionary;

const LOOKS: Record<Settlement, BadgeVariant> = { hutang: 'info', kas: 'success', tukar: 'neutral' };

export function SettlementBadge({ settlement }: Pick<PurchaseReturn, 'settlement'>) {
  const t = useT(TEXTS);
  return <Badge variant={LOOKS[settlement]} label={t(settlement)} />;
}
