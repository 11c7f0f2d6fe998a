import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { CATEGORIES_KEY, categoriesApi } from '#catalog/categories.ts';
import { type CategoryEntry, categoryTree } from '#catalog/categoryTree.ts';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { OnlineCategoryCopyResult } from '#online/content/onlineCategories.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    judul: 'Salin dari Kategori Offline',
    petunjuk: 'Pilih kategori dari daftar Kategori (offline/POS) untuk disalin jadi Kategori Online.',
    cari: 'Cari kategori offline…',
    gagalMemuat: 'Gagal memuat kategori',
    belumAda: 'Belum ada kategori offline',
    tidakAdaHasil: 'Tidak ada hasil',
    terpilih: '{count} terpilih',
    batal: 'Batal',
    salin: 'Salin {count} Kategori',
    menyalin: 'Menyalin…',
  },
  en: {
    judul: 'Copy from Offline Categories',
    petunjuk: 'Choose categories of the cashier (offline/POS) to copy them into Online Categories.',
    cari: 'Search offline categories…',
    gagalMemuat: 'Failed to load categories',
    belumAda: 'No offline categories yet',
    tidakAdaHasil: 'No results',
    terpilih: '{count} selected',
    batal: 'Cancel',
    salin: 'Copy {count} Categories',
    menyalin: 'Copying…',
  },
} satisfies TextDictionary;

interface CopyFromOfflineDialogProps {
  isOpen: boolean;
  copy: { isPending: boolean; mutateAsync: (ids: string[]) => Promise<OnlineCategoryCopyResult> };
  onClose: () => void;
  onCopied: (result: OnlineCategoryCopyResult) => void;
}

/** Fills the online shop's categories from those of the cashier. What is ticked stays until it was copied. */
export function CopyFromOfflineDialog({ isOpen, copy, onClose, onCopied }: CopyFromOfflineDialogProps) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [search, setSearch] = useState('');
  const [ticked, setTicked] = useState<string[]>([]);
  const { data, error, isLoading, refetch } = useQuery({
    queryKey: [...CATEGORIES_KEY, { forCopyToOnline: true }],
    queryFn: () => categoriesApi.list(),
    enabled: isOpen,
  });

  const wanted = search.trim().toLowerCase();
  const fits = ({ name }: CategoryEntry) => name.toLowerCase().includes(wanted);
  const branches = categoryTree(data ?? [])
    .map((top) => ({ ...top, children: top.children.filter(fits) }))
    .filter((top) => fits(top) || top.children.length > 0);

  async function start() {
    const result = await copy.mutateAsync(ticked).catch(() => undefined);
    if (!result) return;
    setTicked([]);
    setSearch('');
    onCopied(result);
  }

  const tickBox = ({ id, name }: CategoryEntry, isSub: boolean) => (
    <label
      key={id}
      className={cn(
        'flex min-h-11 cursor-pointer items-center gap-3 px-3 text-body hover:bg-surface-muted',
        isSub ? 'pl-10' : 'font-semibold',
      )}
    >
      <input
        type="checkbox"
        checked={ticked.includes(id)}
        onChange={() =>
          setTicked((before) => (before.includes(id) ? before.filter((one) => one !== id) : [...before, id]))
        }
        className="size-5 shrink-0 accent-accent"
      />
      <span className="min-w-0 break-words">{name}</span>
    </label>
  );

  function choices() {
    if (isLoading) return <LoadingState rows={4} />;
    if (error && !data)
      return <ErrorState message={failureText(error, t('gagalMemuat'))} onRetry={() => void refetch()} />;
    if (branches.length === 0)
      return (
        <p className="px-4 py-10 text-center text-body text-ink-soft">
          {t(wanted ? 'tidakAdaHasil' : 'belumAda')}
        </p>
      );
    return branches.map((top) => (
      <div key={top.id} className="border-t border-line first:border-t-0">
        {tickBox(top, false)}
        {top.children.map((child) => tickBox(child, true))}
      </div>
    ));
  }

  const count = ticked.length;
  return (
    <Modal
      isOpen={isOpen}
      onClose={onClose}
      title={t('judul')}
      footer={
        <div className="flex flex-wrap items-center justify-end gap-3">
          <span className="mr-auto text-small text-ink-soft">{t('terpilih', { count })}</span>
          <Button onClick={onClose}>{t('batal')}</Button>
          <Button look="primary" disabled={count === 0} busy={copy.isPending} onClick={() => void start()}>
            {copy.isPending ? t('menyalin') : t('salin', { count })}
          </Button>
        </div>
      }
    >
      <p className="text-body text-ink-soft">{t('petunjuk')}</p>
      <SearchBox value={search} onChange={setSearch} placeholder={t('cari')} className="mt-3" />
      <div className="mt-3 max-h-90 overflow-y-auto rounded-control border border-line">{choices()}</div>
    </Modal>
  );
}
