import { type TextDictionary, useT } from '#core/lang.tsx';
import { getLoanSummary } from '#finance/loans/loanSchedule.ts';
import type { LoanView } from '#finance/loans/loans.ts';
import { Badge } from '#ui/Badge.tsx';

const TEXTS = {
  id: { lunas: 'Lunas', lewat: 'Lewat Jatuh Tempo', aktif: 'Aktif' },
  en: { lunas: 'Paid Off', lewat: 'Overdue', aktif: 'Active' },
} satisfies TextDictionary;

export function LoanStatusBadge({ loan }: { loan: LoanView }) {
  const t = useT(TEXTS);
  if (loan.status === 'lunas') return <Badge variant="success" label={t('lunas')} />;
  if (getLoanSummary(loan).isOverdue) return <Badge variant="danger" label={t('lewat')} />;
  return <Badge variant="info" label={t('aktif')} />;
}
