import { useState } from 'react';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { BroadcastFacts } from '#online/broadcasts/BroadcastFacts.tsx';
import { BroadcastForm } from '#online/broadcasts/BroadcastForm.tsx';
import type { Broadcast } from '#online/broadcasts/broadcasts.ts';
import { useBroadcasts } from '#online/broadcasts/useBroadcasts.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { PageHead } from '#ui/PageHead.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    riwayat: 'Riwayat',
    gagalMemuat: 'Gagal memuat riwayat',
    belumAda: 'Belum ada broadcast',
    menampilkan: 'Menampilkan {shown} dari {total} broadcast',
    muatLebih: 'Muat Lebih Banyak',
  },
  en: {
    riwayat: 'History',
    gagalMemuat: 'Failed to load history',
    belumAda: 'No broadcasts yet',
    menampilkan: 'Showing {shown} of {total} broadcasts',
    muatLebih: 'Load More',
  },
} satisfies TextDictionary;

const BroadcastDetailDialog = lazyPart(
  async () => (await import('#online/broadcasts/BroadcastDetailDialog.tsx')).BroadcastDetailDialog,
);

export default function OnlineBroadcastPage() {
  const { send, ...history } = useBroadcasts();
  return (
    <>
      <PageHead title="Broadcast" />
      <div className="mt-4 grid items-start gap-6 md:mt-0 lg:grid-cols-2">
        <BroadcastForm onSend={send} />
        <BroadcastHistory {...history} />
      </div>
    </>
  );
}

function BroadcastHistory({
  items,
  total,
  hasMore,
  loadMore,
  isLoadingMore,
  isLoading,
  error,
  refetch,
}: Omit<ReturnType<typeof useBroadcasts>, 'send'>) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [openId, setOpenId] = useState<string>();

  return (
    <section className="flex min-w-0 flex-col gap-3">
      <h2 className="text-section">{t('riwayat')}</h2>
      {isLoading && <LoadingState rows={4} />}
      {error && <ErrorState message={failureText(error, t('gagalMemuat'))} onRetry={() => void refetch()} />}
      {items?.length === 0 && <p className="py-6 text-body text-ink-soft">{t('belumAda')}</p>}
      {items?.map((broadcast) => (
        <BroadcastCard key={broadcast.id} broadcast={broadcast} onOpen={() => setOpenId(broadcast.id)} />
      ))}
      {items && items.length > 0 && (
        <p className="numeric text-center text-small text-ink-soft">
          {t('menampilkan', { shown: formatNumber(items.length), total: formatNumber(total) })}
        </p>
      )}
      {hasMore && (
        <Button busy={isLoadingMore} onClick={loadMore}>
          {t('muatLebih')}
        </Button>
      )}
      {openId && <BroadcastDetailDialog id={openId} onClose={() => setOpenId(undefined)} />}
    </section>
  );
}

function BroadcastCard({ broadcast, onOpen }: { broadcast: Broadcast; onOpen: () => void }) {
  const { title, message, imageUrl, resendCount } = broadcast;
  return (
    <button
      type="button"
      onClick={onOpen}
      className="flex items-start gap-3 rounded-card border border-line bg-surface p-3 text-left shadow-card hover:border-accent"
    >
      {imageUrl && <img src={imageUrl} alt="" className="size-14 shrink-0 rounded-control object-cover" />}
      <span className="min-w-0 flex-1">
        <span className="block truncate text-body font-semibold">{title}</span>
        <span className="line-clamp-2 text-body break-words text-ink-soft">{message}</span>
        <BroadcastFacts delivery={broadcast} resends={resendCount} />
      </span>
    </button>
  );
}
