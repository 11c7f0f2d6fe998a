import { formatRupiah } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import {
  StatementHead,
  StatementRow,
  StatementSheet,
  StatementSubtotal,
} from '#reports/statements/statementParts.tsx';
import type { BalanceSheet } from '#reports/statements/statements.ts';
import { STATEMENT_TEXTS } from '#reports/statements/statementTexts.ts';
import { Icon } from '#ui/Icon.tsx';

export function BalanceSheetPanel({ statement }: { statement: BalanceSheet }) {
  const t = useT(STATEMENT_TEXTS);
  const { aktiva, kewajiban, ekuitas, selisih } = statement;
  return (
    <>
      <div className="grid items-start gap-4 lg:grid-cols-2">
        <StatementSheet>
          <StatementHead>{t('aktiva')}</StatementHead>
          <StatementRow label={t('kas')} value={aktiva.kas} />
          <StatementRow label={t('piutang')} value={aktiva.piutangUsaha} />
          <StatementRow label={t('persediaan')} value={aktiva.persediaan} />
          <StatementRow label={t('asetTetap')} value={aktiva.asetTetap} />
          <StatementSubtotal label={t('totalAktiva')} value={aktiva.total} />
        </StatementSheet>
        <StatementSheet>
          <StatementHead>{t('pasiva')}</StatementHead>
          <StatementRow label={t('hutangUsaha')} value={kewajiban.hutangUsaha} />
          <StatementRow label={t('hutangPanjang')} value={kewajiban.hutangJkPanjang} />
          <StatementSubtotal label={t('totalKewajiban')} value={kewajiban.total} />
          <StatementRow label={t('modalDisetor')} value={ekuitas.modalDisetor} />
          <StatementRow label={t('labaDitahan')} value={ekuitas.labaDitahan} />
          <StatementRow label={t('labaBerjalan')} value={ekuitas.labaBerjalan ?? 0} />
          <StatementSubtotal label={t('totalEkuitas')} value={ekuitas.total} />
          <StatementSubtotal label={t('totalPasiva')} value={kewajiban.total + ekuitas.total} />
        </StatementSheet>
      </div>
      {selisih === 0 ? (
        <p className="flex items-center gap-3 rounded-card bg-success-soft px-4 py-3 text-success">
          <Icon name="solar:check-circle-linear" />
          {t('seimbang')}
        </p>
      ) : (
        <div className="flex items-start gap-3 rounded-card bg-warning-soft px-4 py-3">
          <Icon name="solar:danger-triangle-linear" className="text-warning" />
          <div>
            <p className="font-bold">
              {t('selisih')}: {formatRupiah(selisih)}
            </p>
            <p>{t('selisihInfo')}</p>
          </div>
        </div>
      )}
    </>
  );
}
