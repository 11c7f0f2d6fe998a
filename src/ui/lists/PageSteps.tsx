import { Button } from '#ui/Button.tsx';

interface PageStepsProps {
  /** Counted from 1. */
  page: number;
  pageCount: number;
  onChange: (page: number) => void;
}

/** Leads through a short list page by page; nothing where one page holds all of it. */
export function PageSteps({ page, pageCount, onChange }: PageStepsProps) {
  if (pageCount <= 1) return null;
  return (
    <div className="numeric flex items-center justify-between gap-2 p-3 text-small text-ink-soft">
      <Button disabled={page <= 1} onClick={() => onChange(page - 1)}>
        Sebelumnya
      </Button>
      Halaman {page} / {pageCount}
      <Button disabled={page >= pageCount} onClick={() => onChange(page + 1)}>
        Berikutnya
      </Button>
    </div>
  );
}
