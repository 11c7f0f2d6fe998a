import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { FormCard } from '#ui/forms/FormPage.tsx';
import { HintBox } from '#ui/HintBox.tsx';
import { DetailRow } from '#ui/overlays/DetailPanel.tsx';

const TEXTS = {
  id: {
    selisihKas: 'Selisih Kas',
    diharapkan: 'Kas diharapkan',
    aktual: 'Kas aktual (hitung)',
    selisih: 'Selisih',
    sesuai: 'Sesuai',
    mulai: 'Mulai hitung kas akhir di atas.',
    cocok: 'Kas sesuai dengan catatan sistem.',
    kurang: 'Kurang {amount} dari kas yang diharapkan.',
    lapor: 'Kas kurang. Harap dicatat dan dilaporkan ke owner.',
    lebih: 'Lebih {amount} dari kas yang diharapkan.',
    serahkan: 'Kas lebih. Harap dicatat dan serahkan ke owner.',
  },
  en: {
    selisihKas: 'Cash Discrepancy',
    diharapkan: 'Expected cash',
    aktual: 'Actual cash (counted)',
    selisih: 'Discrepancy',
    sesuai: 'Matched',
    mulai: 'Start counting the closing cash above.',
    cocok: 'Cash matches the system records.',
    kurang: 'Short {amount} from the expected cash.',
    lapor: 'Cash short. Please note and report to the owner.',
    lebih: 'Over {amount} from the expected cash.',
    serahkan: 'Cash over. Please note and hand over to the owner.',
  },
} satisfies TextDictionary;

interface DrawerDifferenceProps {
  /** Nothing until it is known. */
  expectedCash?: number;
  /** Nothing until somebody has counted. */
  counted?: number;
}

/** Whether the counted cash is what the books say. */
export function DrawerDifference({ expectedCash, counted }: DrawerDifferenceProps) {
  const t = useT(TEXTS);
  const discrepancy =
    expectedCash === undefined || counted === undefined ? undefined : counted - expectedCash;
  const amount = formatRupiahTight(Math.abs(discrepancy ?? 0));

  function result() {
    if (discrepancy === undefined) return { value: '–', message: counted === undefined && t('mulai') };
    if (discrepancy === 0)
      return { value: <span className="text-success">{t('sesuai')}</span>, message: t('cocok') };
    if (discrepancy < 0)
      return {
        value: <span className="text-danger">{formatRupiahTight(discrepancy)}</span>,
        message: t('kurang', { amount }),
        banner: <HintBox tone="danger">{t('lapor')}</HintBox>,
      };
    return {
      value: <span className="text-warning">+{amount}</span>,
      message: t('lebih', { amount }),
      banner: <HintBox tone="warning">{t('serahkan')}</HintBox>,
    };
  }
  const { value, message, banner } = result();

  return (
    <FormCard title={t('selisihKas')}>
      <div className="flex flex-col gap-2 text-body">
        <DetailRow label={t('diharapkan')}>
          {expectedCash === undefined ? '–' : formatRupiahTight(expectedCash)}
        </DetailRow>
        <DetailRow label={t('aktual')}>{counted === undefined ? '–' : formatRupiahTight(counted)}</DetailRow>
        <DetailRow label={t('selisih')} strong>
          {value}
        </DetailRow>
      </div>
      {message && <p className="text-small text-ink-soft">{message}</p>}
      {banner}
    </FormCard>
  );
}
