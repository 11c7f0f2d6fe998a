import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Pagination } from '#ui/lists/Pagination.tsx';
import { type PagedListState, PER_PAGE_OPTIONS } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: { barisPerHalaman: 'Baris per halaman' },
  en: { barisPerHalaman: 'Rows per page' },
} satisfies TextDictionary;

interface PagesBarProps {
  list: Pick<PagedListState<unknown>, 'total' | 'page' | 'setPage' | 'perPage' | 'setPerPage'>;
  /** Beside the pager. */
  foot?: string;
  className?: string;
}

/** Under the rows of a wide screen: how many a page has, and which one is shown. */
export function PagesBar({ list, foot, className }: PagesBarProps) {
  const t = useT(TEXTS);
  return (
    <div
      className={cn(
        'flex min-h-14 shrink-0 flex-wrap items-center justify-between gap-x-6 gap-y-2',
        className,
      )}
    >
      {foot && <p className="numeric text-small text-ink-soft">{foot}</p>}
      {/* Of a single page the foot has said how much it holds. */}
      {(!foot || list.total > (list.setPerPage ? PER_PAGE_OPTIONS[0]! : list.perPage)) && (
        <>
          {list.setPerPage && (
            <label className="flex items-center gap-2 text-small text-ink-soft">
              {t('barisPerHalaman')}
              <select
                className={cn(inputClass, 'numeric w-20')}
                value={list.perPage}
                onChange={(event) => list.setPerPage?.(Number(event.target.value))}
              >
                {PER_PAGE_OPTIONS.map((size) => (
                  <option key={size}>{size}</option>
                ))}
              </select>
            </label>
          )}
          <Pagination total={list.total} page={list.page} pageSize={list.perPage} onChange={list.setPage} />
        </>
      )}
    </div>
  );
}
