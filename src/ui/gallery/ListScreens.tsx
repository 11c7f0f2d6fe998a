import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { Badge } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { type Answer, type Discount, discountsApi } from '#ui/gallery/madeUpDiscounts.ts';
import { useCommonSorts } from '#ui/lists/commonSorts.ts';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { usePagedList } from '#ui/lists/usePagedList.ts';
import { TopbarSlotProvider, useTopbarSlots } from '#ui/TopbarSlots.tsx';

function DiscountsPage({ answer }: { answer: Answer }) {
  const list = usePagedList({
    key: ['discounts', answer],
    pages: discountsApi(answer).list,
    filters: { status: '' },
  });
  const status = (discount: Discount) =>
    discount.status === 'active' ? <Badge variant="success" label="Aktif" /> : <Badge label="Nonaktif" />;

  return (
    <ListScreen
      list={list}
      title="Diskon"
      noun="diskon"
      rowName={(discount) => discount.name}
      searchPlaceholder="Cari nama diskon…"
      sorts={useCommonSorts()}
      filters={[
        {
          key: 'status',
          label: 'Status',
          options: [
            { value: '', label: 'Semua Status' },
            { value: 'active', label: 'Aktif' },
            { value: 'inactive', label: 'Nonaktif' },
          ],
        },
      ]}
      columns={[
        { head: 'NAMA DISKON', cell: (discount) => discount.name },
        { head: 'NILAI', numeric: true, cell: (discount) => formatRupiah(discount.value) },
        { head: 'DIPAKAI', numeric: true, cell: (discount) => formatNumber(discount.used) },
        { head: 'STATUS', cell: status },
      ]}
      card={(discount) => ({
        title: discount.name,
        badges: status(discount),
        details: [formatRupiah(discount.value), `${formatNumber(discount.used)} kali dipakai`],
      })}
      add={{ label: 'Tambah Diskon', shortLabel: 'Tambah', href: '/__kit' }}
      actions={() => [{ label: 'Edit diskon', hint: 'Edit', icon: 'solar:pen-2-linear', href: '/__kit' }]}
      remove={{
        title: 'Hapus Diskon',
        question: (discount) => `Yakin ingin menghapus diskon "${discount.name}"?`,
        run: () => {},
      }}
      tools={[{ label: 'Unduh daftar', icon: 'solar:document-linear', onClick: () => {} }]}
      empty={{ title: 'Belum ada diskon', description: 'Mulai dengan membuat diskon pertama Anda' }}
    />
  );
}

/** A screen with the top bar above it. Contained, so that what is fixed to the screen stays in this frame. */
export function MadeUpScreen({ frame, children }: { frame: string; children: ReactNode }) {
  return (
    <div
      data-frame={frame}
      className="-mx-4 flex h-180 flex-col overflow-hidden border-y border-line bg-surface-muted contain-layout md:-mx-6"
    >
      <TopbarSlotProvider>
        <MadeUpTopbar />
        <div className="flex min-h-0 flex-1 flex-col px-4 pt-4 md:px-6 md:py-6">{children}</div>
      </TopbarSlotProvider>
    </div>
  );
}

function MadeUpTopbar() {
  const slots = useTopbarSlots();
  return (
    <div className="hidden h-16 shrink-0 items-center justify-between border-b border-line bg-surface px-6 md:flex">
      <div ref={slots?.setTitleEl} />
      <div ref={slots?.setActionsEl} />
    </div>
  );
}

const ANSWERS: Answer[] = ['rows', 'only the first', 'none', 'failure', 'nothing yet'];

export default function ListScreens() {
  const [client] = useState(() => new QueryClient({ defaultOptions: { queries: { retry: false } } }));
  const [answer, setAnswer] = useState<Answer>('rows');
  return (
    <QueryClientProvider client={client}>
      <div className="mb-4 flex flex-wrap gap-2">
        {ANSWERS.map((choice) => (
          <Button key={choice} small disabled={choice === answer} onClick={() => setAnswer(choice)}>
            {choice}
          </Button>
        ))}
      </div>
      <MadeUpScreen frame="list">
        <DiscountsPage key={answer} answer={answer} />
      </MadeUpScreen>
    </QueryClientProvider>
  );
}
