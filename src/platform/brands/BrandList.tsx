import { useState } from 'react';
import { formatNumber } from '#core/format.ts';
import { toNumber } from '#core/money.ts';
import type { WhiteLabelClient } from '#partners/whiteLabel.ts';
import { BrandLogo } from '#platform/brands/BrandLogo.tsx';
import { BrandStatusBadge } from '#platform/brands/BrandStatusBadge.tsx';
import { WHITE_LABEL_KEY, whiteLabelApi } from '#platform/brands/brands.ts';
import type { TabFrame } from '#platform/brands/tabFrame.ts';
import { useWhiteLabel } from '#platform/brands/useWhiteLabel.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { ListScreen } from '#ui/lists/ListScreen.tsx';
import { useDecisions } from '#ui/lists/useDecisions.tsx';

const CreateWhiteLabelModal = lazyPart(
  async () => (await import('#platform/brands/CreateWhiteLabelModal.tsx')).CreateWhiteLabelModal,
);

const nameOf = ({ appName, name }: WhiteLabelClient) => appName || name;
const idOf = ({ id }: WhiteLabelClient) => (id === 'official' ? `${id} · default` : id);
const panelOf = ({ panelMode }: WhiteLabelClient) => (panelMode === 'lite' ? 'POS Lite' : 'POS Penuh');
const percentOf = ({ commissionPct }: WhiteLabelClient) => `${formatNumber(toNumber(commissionPct))}%`;

export function BrandList({ frame }: { frame: TabFrame }) {
  const list = useWhiteLabel();
  const [isAdding, setAdding] = useState(false);
  const decide = useDecisions(WHITE_LABEL_KEY);
  return (
    <>
      <ListScreen
        list={list}
        {...frame}
        noun="merek"
        rowName={nameOf}
        searchPlaceholder="Cari merek…"
        add={{ label: 'Tambah White-Label', shortLabel: 'Tambah', onClick: () => setAdding(true) }}
        card={(brand) => ({
          lead: <BrandLogo {...brand} />,
          title: nameOf(brand),
          badges: <BrandStatusBadge status={brand.status} />,
          details: [idOf(brand), `Komisi ${percentOf(brand)}`],
          more: (
            <dl className="grid grid-cols-[1fr_5rem] gap-3 pr-4 pb-3 pl-16 text-small">
              <div className="min-w-0">
                <dt className="text-caption text-ink-soft">Domain</dt>
                <dd className="break-words">{brand.domain || '–'}</dd>
              </div>
              <div>
                <dt className="text-caption text-ink-soft">Panel</dt>
                <dd>{panelOf(brand)}</dd>
              </div>
            </dl>
          ),
        })}
        edit={{ href: ({ id }) => `/sa/white-label/${id}` }}
        actions={({ id, name, status }) =>
          id === 'official' || status !== 'active'
            ? []
            : decide.actions([
                {
                  label: 'Hapus',
                  icon: 'solar:trash-bin-trash-linear',
                  danger: true,
                  title: 'Hapus white-label?',
                  about: (
                    <>
                      Merek <b>{name}</b> ({id}) akan dinonaktifkan. Toko & data yang sudah ada tidak dihapus.
                    </>
                  ),
                  run: () => whiteLabelApi.remove(id),
                  done: 'White-label dihapus',
                },
              ])
        }
        empty={{
          title: 'Belum ada white-label',
          description: 'Klik "Tambah White-Label" untuk membuat merek baru.',
        }}
      />
      {isAdding && <CreateWhiteLabelModal onClose={() => setAdding(false)} />}
    </>
  );
}
