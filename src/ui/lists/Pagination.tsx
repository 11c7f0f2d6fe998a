import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: {
    menampilkan: 'Menampilkan {start}–{end} dari {total}',
    sebelumnya: 'Halaman sebelumnya',
    berikutnya: 'Halaman berikutnya',
  },
  en: {
    menampilkan: 'Showing {start}–{end} of {total}',
    sebelumnya: 'Previous page',
    berikutnya: 'Next page',
  },
} satisfies TextDictionary;

const buttonClass =
  'numeric flex h-10 min-w-10 items-center justify-center rounded-control border border-line bg-surface px-2 text-body ' +
  'text-ink hover:bg-surface-muted disabled:cursor-not-allowed disabled:opacity-40';

interface PaginationProps {
  total: number;
  page: number;
  pageSize: number;
  onChange: (page: number) => void;
}

export function Pagination({ total, page, pageSize, onChange }: PaginationProps) {
  const t = useT(TEXTS);
  if (total === 0) return null;

  const pageCount = Math.ceil(total / pageSize);
  const numbers = Array.from({ length: 5 }, (_, index) => page - 2 + index).filter(
    (number) => number >= 1 && number <= pageCount,
  );

  return (
    <div className="flex flex-1 flex-wrap items-center justify-between gap-x-4 gap-y-2">
      <p className="numeric text-small text-ink-soft">
        {t('menampilkan', {
          start: formatNumber((page - 1) * pageSize + 1),
          end: formatNumber(Math.min(page * pageSize, total)),
          total: formatNumber(total),
        })}
      </p>
      <div className="flex items-center gap-1">
        <button
          type="button"
          aria-label="Sebelumnya"
          title={t('sebelumnya')}
          disabled={page <= 1}
          onClick={() => onChange(page - 1)}
          className={buttonClass}
        >
          ←
        </button>
        {numbers.map((number) => (
          <button
            key={number}
            type="button"
            aria-current={number === page ? 'page' : undefined}
            onClick={() => onChange(number)}
            className={cn(
              buttonClass,
              number === page &&
                'border-accent bg-accent font-semibold text-on-accent hover:bg-accent-strong',
            )}
          >
            {number}
          </button>
        ))}
        <button
          type="button"
          aria-label="Berikutnya"
          title={t('berikutnya')}
          disabled={page >= pageCount}
          onClick={() => onChange(page + 1)}
          className={buttonClass}
        >
          →
        </button>
      </div>
    </div>
  );
}
