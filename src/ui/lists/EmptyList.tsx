import { type TextDictionary, useT } from '#core/lang.tsx';
import { EmptyState, type EmptyStateAction } from '#ui/EmptyState.tsx';
import type { ListScreenProps } from '#ui/lists/listScreenProps.ts';
import { useNounTexts } from '#ui/lists/nounTexts.ts';
import { PullToRefresh } from '#ui/lists/PullToRefresh.tsx';
import type { PagedListState } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: {
    tidakAdaHasil: 'Tidak ada hasil',
    cobaUbahFilter: 'Coba ubah filter atau kata kunci pencarian',
    tidakCocok: 'Tidak ada {noun} yang cocok dengan "{search}"',
    cariSemua: 'Cari di semua tanggal',
    lihatSemua: 'Lihat semua tanggal',
    tanggalIni: 'Hanya tanggal yang dipilih yang ditampilkan',
  },
  en: {
    tidakAdaHasil: 'No results',
    cobaUbahFilter: 'Try changing the filter or search keyword',
    tidakCocok: 'No {noun} match "{search}"',
    cariSemua: 'Search all dates',
    lihatSemua: 'Show all dates',
    tanggalIni: 'Only the chosen dates are shown',
  },
} satisfies TextDictionary;

interface EmptyListProps extends Pick<ListScreenProps<unknown>, 'noun' | 'empty'> {
  list: Pick<PagedListState<unknown>, 'search' | 'refetch'>;
  /** Whether a filter is set. */
  isNarrowed: boolean;
  /** Shows every day, where the list leaves some out. */
  widen: (() => void) | false | undefined;
  add: EmptyStateAction | undefined;
}

/** What a list says that has no rows. What comes in meanwhile can be pulled for. */
export function EmptyList({ list, noun, empty = {}, isNarrowed, widen, add }: EmptyListProps) {
  const t = useT(TEXTS);
  const fromNoun = useNounTexts(noun);
  const search = list.search.trim();
  const isSearched = list.search !== '';
  const isFiltered = isSearched || (isNarrowed && empty.filtered !== false);
  const offersAdd = !isFiltered || (empty.keepsAdd && !isSearched);
  const action = widen
    ? { label: t(isSearched ? 'cariSemua' : 'lihatSemua'), onClick: widen }
    : offersAdd
      ? add
      : undefined;

  function hint() {
    if (isSearched && !empty.filtered) return t('tidakCocok', { noun: empty.noun ?? noun, search });
    return t('cobaUbahFilter');
  }
  return (
    <PullToRefresh onRefresh={list.refetch}>
      {isFiltered ? (
        <EmptyState
          illus="search"
          title={empty.filtered || t('tidakAdaHasil')}
          description={empty.filteredHint ?? hint()}
          action={action}
        />
      ) : (
        <EmptyState
          title={empty.title ?? fromNoun('belumAda')}
          description={empty.description ?? (widen ? t('tanggalIni') : add && fromNoun('mulai'))}
          action={action}
        />
      )}
    </PullToRefresh>
  );
}
