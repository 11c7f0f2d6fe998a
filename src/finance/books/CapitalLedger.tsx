import { useState } from 'react';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { BookTable } from '#finance/BookTable.tsx';
import type { CapitalEntry } from '#finance/books/equity.ts';
import { bookDay } from '#finance/dayText.ts';
import { Badge } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { FormCard } from '#ui/FormPage.tsx';

const TEXTS = {
  id: {
    keterangan: 'Keterangan',
    tanggal: 'Tanggal',
    jumlah: 'Jumlah',
    kumulatif: 'Kumulatif',
    menampilkan: 'Menampilkan {shown} dari {total} baris',
    muatLebih: 'Muat Lebih Banyak',
  },
  en: {
    keterangan: 'Description',
    tanggal: 'Date',
    jumlah: 'Amount',
    kumulatif: 'Cumulative',
    menampilkan: 'Showing {shown} of {total} rows',
    muatLebih: 'Load More',
  },
} satisfies TextDictionary;

const STEP = 12;

/** Each entry with the sum up to it, as the entries stand. */
export function withSums(entries: CapitalEntry[]) {
  let sum = 0;
  return entries.map((entry) => {
    sum += entry.amount;
    return { ...entry, sum };
  });
}

interface CapitalLedgerProps {
  title: string;
  note: string;
  /** Newest first. */
  entries: CapitalEntry[];
  /** Deposits add to the capital, drawings take from it. */
  isOut?: boolean;
  empty: string;
  total?: { label: string; amount: number };
  /** Tells entries of one ledger apart. */
  kindOf?: (entry: CapitalEntry) => string;
  add: { label: string; onClick: () => void };
}

export function CapitalLedger({
  title,
  note,
  entries,
  isOut,
  empty,
  total,
  kindOf,
  add,
}: CapitalLedgerProps) {
  const t = useT(TEXTS);
  const [shown, setShown] = useState(STEP);
  const color = isOut ? 'text-danger' : 'text-success';
  return (
    <FormCard
      title={title}
      aside={
        <Button small icon="solar:add-circle-linear" onClick={add.onClick}>
          {add.label}
        </Button>
      }
    >
      <p className="-mt-3 text-small text-ink-soft">{note}</p>
      <BookTable
        rows={withSums(entries).slice(0, shown)}
        rowKey={({ id }) => id}
        empty={empty}
        total={
          total && entries.length > 0
            ? { label: total.label, value: <span className={color}>{formatRupiah(total.amount)}</span> }
            : undefined
        }
        columns={[
          {
            head: t('keterangan'),
            cell: (entry) => (
              <>
                <span className="block break-words">{entry.description}</span>
                {kindOf && <Badge label={kindOf(entry)} className="mr-2" />}
                <span className="text-small text-ink-soft md:hidden">{bookDay(entry.date)}</span>
              </>
            ),
          },
          { head: t('tanggal'), from: 'md', cell: ({ date }) => bookDay(date) },
          {
            head: t('jumlah'),
            numeric: true,
            cell: ({ amount }) => (
              <span className={`whitespace-nowrap ${color}`}>{formatRupiah(amount)}</span>
            ),
          },
          { head: t('kumulatif'), numeric: true, from: 'md', cell: ({ sum }) => formatRupiah(sum) },
        ]}
      />
      {entries.length > shown && (
        <div className="flex flex-wrap items-center justify-between gap-3 text-small text-ink-soft">
          {t('menampilkan', { shown: formatNumber(shown), total: formatNumber(entries.length) })}
          <Button onClick={() => setShown(shown + STEP)}>{t('muatLebih')}</Button>
        </div>
      )}
    </FormCard>
  );
}
