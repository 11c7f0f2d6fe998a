import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { SppgShoppingPlan } from '#kitchen/sppgRecords.ts';
import { ReportTable } from '#ui/report/ReportTable.tsx';

const TEXTS = {
  id: {
    thBahan: 'Bahan',
    thButuh: 'Kebutuhan',
    butuh: 'butuh {n}',
    thStok: 'Stok',
    thKurang: 'Kurang Beli',
    thBiaya: 'Estimasi Biaya',
    rabKosong: 'Belum ada jadwal pada rentang ini. RAB kosong.',
  },
  en: {
    thBahan: 'Ingredient',
    thButuh: 'Needed',
    butuh: 'needs {n}',
    thStok: 'Stock',
    thKurang: 'To Buy',
    thBiaya: 'Est. Cost',
    rabKosong: 'No schedule in this range. Shopping plan empty.',
  },
} satisfies TextDictionary;

/** What has to be bought for the planned menus. */
export function ShoppingPlanTable({ items }: Pick<SppgShoppingPlan, 'items'>) {
  const t = useT(TEXTS);
  return (
    <ReportTable
      rows={items}
      rowKey={({ bahanId }) => bahanId}
      empty={t('rabKosong')}
      columns={[
        {
          head: t('thBahan'),
          value: ({ name }) => name,
          cell: ({ name, qty, unit }) => (
            <>
              {name}
              <span className="numeric block text-caption text-ink-soft min-[640px]:hidden">
                {t('butuh', { n: `${formatNumber(qty)} ${unit}` })}
              </span>
            </>
          ),
        },
        {
          head: t('thButuh'),
          kind: 'number',
          wide: 'tablet',
          value: ({ qty }) => qty,
          cell: ({ qty, unit }) => `${formatNumber(qty)} ${unit}`,
        },
        {
          head: t('thStok'),
          kind: 'number',
          wide: 'tablet',
          value: ({ stock }) => stock,
          cell: ({ stock }) => (stock === null ? '–' : formatNumber(stock)),
        },
        {
          head: t('thKurang'),
          kind: 'number',
          value: ({ shortage }) => shortage,
          cell: ({ shortage, unit }) => (
            <span className={shortage > 0 ? 'font-semibold text-danger' : 'text-ink-faint'}>
              {formatNumber(shortage)} {unit}
            </span>
          ),
        },
        { head: t('thBiaya'), kind: 'money', value: ({ cost }) => cost },
      ]}
    />
  );
}
