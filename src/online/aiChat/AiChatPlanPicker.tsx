import { useQuery } from '@tanstack/react-query';
import { cn } from '#core/cn.ts';
import { formatNumber, formatRupiahTight } from '#core/format.ts';
import { getAichatPlans } from '#online/aiChat.ts';
import { Badge } from '#ui/Badge.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';

interface AiChatPlanPickerProps {
  /** A plan's key. */
  value: string;
  onChange: (key: string) => void;
}

export function AiChatPlanPicker({ value, onChange }: AiChatPlanPickerProps) {
  const { data, isLoading } = useQuery({ queryKey: ['aichat-plans'], queryFn: getAichatPlans, gcTime: 0 });
  if (isLoading) return <LoadingState rows={3} />;
  if (!data?.plans?.length)
    return (
      <p className="text-body">
        Info paket tak tersedia saat ini. Lanjutkan saja dengan paket Gratis, kamu tetap bisa upgrade di
        Replyza.
      </p>
    );
  return (
    <div className="flex flex-col gap-3">
      <p className="text-body">
        Pilih paket toko Anda. <strong>Gratis</strong> langsung aktif; paket berbayar akan diarahkan ke
        konfirmasi pembayaran di Replyza setelah akun dibuat.
      </p>
      {data.plans.map((plan) => (
        <button
          key={plan.key}
          type="button"
          aria-pressed={plan.key === value}
          onClick={() => onChange(plan.key)}
          className={cn(
            'rounded-control border p-3 text-left text-body',
            plan.key === value ? 'border-accent bg-accent-soft' : 'border-line hover:bg-surface-muted',
          )}
        >
          <span className="flex items-center gap-2 font-semibold">
            {plan.name}
            {plan.popular && <Badge variant="info" label="Populer" />}
            <span className="numeric ml-auto">
              {plan.priceMonthly === 0 ? 'Gratis' : `${formatRupiahTight(plan.priceMonthly)}/bln`}
            </span>
          </span>
          <span className="block text-ink-soft">{plan.blurb}</span>
          <span className="numeric block text-small text-ink-soft">
            {formatNumber(plan.includedReplies)} balasan AI/bln · {plan.maxChannels} nomor WA ·{' '}
            {plan.maxAgents} agent
          </span>
        </button>
      ))}
    </div>
  );
}
