import { formatRupiah } from '#core/format.ts';
import type { ReportSummary } from '#reports/reports.ts';
import { ShareBars } from '#reports/ShareBars.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';

interface CategorySharesProps {
  title: string;
  summary?: ReportSummary;
}

/** What each category of products brought in; nothing until that is known. */
export function CategoryShares({ title, summary }: CategorySharesProps) {
  const categories = summary?.categoryRevenues ?? [];
  if (categories.length === 0) return null;
  return (
    <ReportCard title={title}>
      <ShareBars
        shares={categories.map(({ category, revenue, percentage }) => ({
          name: category,
          amount: formatRupiah(revenue),
          percentage,
        }))}
      />
    </ReportCard>
  );
}
