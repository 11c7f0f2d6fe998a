import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ChannelBadge } from '#ppob/catalog/ChannelBadge.tsx';
import { defaultProductsApi } from '#ppob/catalog/defaultProducts.ts';
import type { PpobChannel } from '#ppob/catalog/ppobChannels.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { useTypingPause } from '#ui/lists/useTypingPause.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    cari: 'Cari kode atau nama di katalog supplier…',
    tutup: 'Tutup',
    mencari: 'Mencari…',
    takAda: 'Tak ada baris katalog mentah yang cocok.',
    gagal: 'Pencarian gagal',
  },
  en: {},
} satisfies TextDictionary;

interface RoutePickerProps {
  productId: string;
  channels: PpobChannel[];
  busy: boolean;
  onChoose: (sourcingId: string) => void;
  onClose: () => void;
}

/** Finds a supplier's offer for a product. */
export function RoutePicker({ productId, channels, busy, onChoose, onClose }: RoutePickerProps) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [text, setText] = useState('');
  const [asked] = useTypingPause(text, 300);
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: ['ppob-route-candidates', productId, asked],
    queryFn: () => defaultProductsApi.candidates(productId, asked),
    staleTime: 0,
  });
  const isSearching = isFetching || asked !== text;

  return (
    <div className="flex flex-col gap-2">
      <div className="flex gap-2">
        <SearchBox autoFocus value={text} onChange={setText} placeholder={t('cari')} className="flex-1" />
        <Button onClick={onClose}>{t('tutup')}</Button>
      </div>
      <div className="max-h-72 overflow-y-auto rounded-control border border-line bg-surface">
        {isSearching ? (
          <p role="status" className="p-3 text-small text-ink-soft">
            {t('mencari')}
          </p>
        ) : error ? (
          <ErrorState message={failureText(error, t('gagal'))} onRetry={() => void refetch()} />
        ) : data?.length === 0 ? (
          <p className="p-3 text-small text-ink-soft">{t('takAda')}</p>
        ) : (
          data?.map((offer) => (
            <button
              key={offer.sourcingId}
              type="button"
              disabled={busy}
              onClick={() => onChoose(offer.sourcingId)}
              className="flex min-h-11 w-full flex-wrap items-center gap-x-3 border-t border-line px-3 py-1.5 text-left text-body first:border-t-0 hover:bg-surface-muted disabled:opacity-50"
            >
              <ChannelBadge channels={channels} offer={offer} />
              <span className="font-mono text-small">{offer.supplierSku}</span>
              <span className="min-w-0 flex-1">{offer.name}</span>
              <span className="numeric font-semibold">{formatRupiahTight(Number(offer.buyPrice))}</span>
            </button>
          ))
        )}
      </div>
    </div>
  );
}
