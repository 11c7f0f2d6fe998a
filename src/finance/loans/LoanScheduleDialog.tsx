import { type TextDictionary, useT } from '#core/lang.tsx';
import { computeLoanSchedule } from '#finance/loans/loanSchedule.ts';
import type { LoanView } from '#finance/loans/loans.ts';
import { useLoanTexts } from '#finance/loans/loanTexts.ts';
import { Modal } from '#ui/overlays/Modal.tsx';
import { ReportTable } from '#ui/report/ReportTable.tsx';

const TEXTS = {
  id: { tanggal: 'Tanggal', bunga: 'Bunga', totalCicilan: 'Total Cicilan', sisaPokok: 'Sisa Pokok' },
  en: {
    tanggal: 'Date',
    bunga: 'Interest',
    totalCicilan: 'Total Payment',
    sisaPokok: 'Remaining Principal',
  },
} satisfies TextDictionary;

/** Every instalment of a loan's term. */
export function LoanScheduleDialog({ loan, onClose }: { loan: LoanView; onClose: () => void }) {
  const t = useT(TEXTS);
  const words = useLoanTexts();
  return (
    <Modal isOpen onClose={onClose} size="lg" title={`${words('jadwalCicilan')}. ${loan.creditor}`}>
      <ReportTable
        rows={computeLoanSchedule(loan)}
        columns={[
          { head: '#', value: ({ period }) => period },
          { head: t('tanggal'), kind: 'date', value: ({ date }) => date },
          { head: words('pokok'), kind: 'money', wide: 'tablet', value: ({ principal }) => principal },
          { head: t('bunga'), kind: 'money', wide: 'tablet', value: ({ interest }) => interest },
          { head: t('totalCicilan'), kind: 'money', value: ({ total }) => total },
          { head: t('sisaPokok'), kind: 'money', value: ({ remaining }) => remaining },
        ]}
      />
    </Modal>
  );
}
