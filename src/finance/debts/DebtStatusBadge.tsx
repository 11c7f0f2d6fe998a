import { type TextDictionary, useT } from '#core/lang.tsx';
import { computeHPStatus, type Debt, type DebtStatus } from '#finance/debts.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';
import type { ListFilter } from '#ui/lists/listTypes.ts';

const TEXTS = {
  id: {
    status: 'Status',
    semua: 'Semua Status',
    belum: 'Belum Bayar',
    partial: 'Sebagian',
    lunas: 'Lunas',
    'jatuh-tempo': 'Jatuh Tempo',
  },
  en: {
    semua: 'All Statuses',
    belum: 'Unpaid',
    partial: 'Partial',
    lunas: 'Paid',
    'jatuh-tempo': 'Overdue',
  },
} satisfies TextDictionary;

const VARIANTS: Record<DebtStatus, BadgeVariant> = {
  belum: 'orange',
  partial: 'warning',
  lunas: 'success',
  'jatuh-tempo': 'danger',
};

export function DebtStatusBadge({ item }: { item: Debt }) {
  const t = useT(TEXTS);
  const status = computeHPStatus(item);
  return <Badge variant={VARIANTS[status]} label={t(status)} />;
}

export function useDebtStatusFilter(): ListFilter<'status'> {
  const t = useT(TEXTS);
  const statuses: DebtStatus[] = ['belum', 'partial', 'lunas', 'jatuh-tempo'];
  return {
    key: 'status',
    label: t('status'),
    options: [
      { value: '', label: t('semua') },
      ...statuses.map((status) => ({ value: status, label: t(status) })),
    ],
  };
}
