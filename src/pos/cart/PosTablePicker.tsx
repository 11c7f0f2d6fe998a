import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type Table, type TableStatus, type TableZone, tableName } from '#tables/tables.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { Icon } from '#ui/Icon.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { useMinWidth } from '#ui/useMinWidth.ts';

const TEXTS = {
  id: {
    pilihMeja: 'Pilih Meja',
    cariMeja: 'Cari nama atau zona meja…',
    tersedia: 'Tersedia',
    terisi: 'Terisi',
    reservasi: 'Reservasi',
    tutup: 'Tutup',
    memuatMeja: 'Memuat meja…',
    gagalMemuat: 'Gagal memuat meja',
    mejaTidakDitemukan: 'Meja tidak ditemukan',
    belumAdaMeja: 'Belum ada meja',
    hapusMeja: 'Hapus Meja',
    kursi: '{n} kursi',
  },
  en: {
    pilihMeja: 'Select Table',
    cariMeja: 'Search name or table zone…',
    tersedia: 'Available',
    terisi: 'Occupied',
    reservasi: 'Reserved',
    tutup: 'Close',
    memuatMeja: 'Loading tables…',
    gagalMemuat: 'Failed to load tables',
    mejaTidakDitemukan: 'No table found',
    belumAdaMeja: 'No tables yet',
    hapusMeja: 'Remove Table',
    kursi: '{n} seats',
  },
} satisfies TextDictionary;

/** In the order of the list; the words are the same in every language. */
const ZONES: [TableZone, string][] = [
  ['indoor', 'Indoor'],
  ['outdoor', 'Outdoor'],
  ['vip', 'VIP'],
  ['teras', 'Teras'],
];

const STATUSES: Record<TableStatus, { text: keyof typeof TEXTS.id; look: BadgeVariant; dot: string }> = {
  available: { text: 'tersedia', look: 'success', dot: 'bg-success' },
  occupied: { text: 'terisi', look: 'danger', dot: 'bg-danger' },
  reserved: { text: 'reservasi', look: 'warning', dot: 'bg-warning' },
  closed: { text: 'tutup', look: 'neutral', dot: 'bg-ink-faint' },
};

interface PosTablePickerProps {
  isOpen: boolean;
  /** The bill's table. */
  selectedId: string | null;
  tables: Table[];
  /** The tables of the bills that wait to be paid: guests sit there, whatever the table's own record says. */
  billedIds: (string | null)[];
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
  /** Both are null when the bill loses its table. */
  onSelect: (id: string | null, name: string | null) => void;
  onClose: () => void;
}

export function PosTablePicker({
  isOpen,
  selectedId,
  tables,
  billedIds,
  isLoading,
  hasFailed,
  onRetry,
  onSelect,
  onClose,
}: PosTablePickerProps) {
  const t = useT(TEXTS);
  const isWide = useMinWidth('md');
  const [search, setSearch] = useState('');
  const needle = search.trim().toLowerCase();
  const found = tables.filter(
    (table) => tableName(table).toLowerCase().includes(needle) || table.zone.includes(needle),
  );
  const zones = ZONES.map(([zone, heading]) => ({
    heading,
    tables: found.filter((table) => table.zone === zone),
  })).filter((zone) => zone.tables.length > 0);

  function pick(table: Table) {
    onSelect(table.id, tableName(table));
    onClose();
    setSearch('');
  }

  function remove() {
    onSelect(null, null);
    onClose();
  }

  return (
    <Modal
      isOpen={isOpen}
      onClose={onClose}
      title={t('pilihMeja')}
      size="lg"
      footer={
        selectedId && (
          <Button className="w-full text-danger" icon="solar:trash-bin-trash-linear" onClick={remove}>
            {t('hapusMeja')}
          </Button>
        )
      }
    >
      <div className="flex min-h-96 flex-col gap-4">
        {/* A phone's keyboard would cover the tables. */}
        <SearchBox
          value={search}
          onChange={setSearch}
          placeholder={t('cariMeja')}
          autoFocus={isWide === true}
        />
        <p className="flex gap-4 text-caption text-ink-soft">
          {(['available', 'occupied', 'reserved'] as const).map((status) => (
            <span key={status} className="flex items-center gap-1.5">
              <span aria-hidden className={cn('size-2 rounded-full', STATUSES[status].dot)} />
              {t(STATUSES[status].text)}
            </span>
          ))}
        </p>
        {isLoading ? (
          <p className="py-12 text-center text-body text-ink-soft">{t('memuatMeja')}</p>
        ) : hasFailed ? (
          <ErrorState message={t('gagalMemuat')} onRetry={onRetry} />
        ) : zones.length === 0 ? (
          <p className="py-12 text-center text-body text-ink-soft">
            {t(search ? 'mejaTidakDitemukan' : 'belumAdaMeja')}
          </p>
        ) : (
          zones.map((zone) => (
            <section key={zone.heading}>
              <h3 className="mb-2 text-caption font-semibold tracking-wide text-ink-soft uppercase">
                {zone.heading}
              </h3>
              <div className="grid grid-cols-3 gap-2">
                {zone.tables.map((table) => (
                  <TableTile
                    key={table.id}
                    table={table}
                    hasBill={billedIds.includes(table.id)}
                    isSelected={table.id === selectedId}
                    onPick={() => pick(table)}
                  />
                ))}
              </div>
            </section>
          ))
        )}
      </div>
    </Modal>
  );
}

interface TableTileProps {
  table: Table;
  hasBill: boolean;
  isSelected: boolean;
  onPick: () => void;
}

function TableTile({ table, hasBill, isSelected, onPick }: TableTileProps) {
  const t = useT(TEXTS);
  const status = STATUSES[hasBill && table.status !== 'closed' ? 'occupied' : table.status];
  return (
    <button
      type="button"
      disabled={table.status === 'closed'}
      aria-pressed={isSelected}
      onClick={onPick}
      className={cn(
        'flex min-w-0 flex-col items-center gap-1 rounded-control border border-line p-3 text-center enabled:hover:bg-surface-muted disabled:opacity-50',
        isSelected && 'border-accent bg-accent-soft enabled:hover:bg-accent-soft',
      )}
    >
      <Icon name="solar:armchair-2-linear" className="size-6 text-ink-soft" />
      <span className="w-full text-body font-semibold wrap-anywhere">{tableName(table)}</span>
      <Badge variant={status.look} label={t(status.text)} />
      <span className="numeric text-caption text-ink-soft">{t('kursi', { n: table.capacity })}</span>
    </button>
  );
}
