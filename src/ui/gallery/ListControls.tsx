import { useState } from 'react';
import { useCommonSorts } from '#ui/lists/commonSorts.ts';
import { FilterBar } from '#ui/lists/FilterBar.tsx';
import { FilterOptionGroup } from '#ui/lists/FilterOptionGroup.tsx';
import { FilterPopover } from '#ui/lists/FilterPopover.tsx';
import { MobileSearchBar } from '#ui/lists/MobileSearchBar.tsx';
import { Pagination } from '#ui/lists/Pagination.tsx';
import { PeriodFilter } from '#ui/lists/PeriodFilter.tsx';
import { SortPopover } from '#ui/lists/SortPopover.tsx';

const STATUSES = [
  { value: 'active', label: 'Aktif' },
  { value: 'inactive', label: 'Nonaktif' },
];

const PERIODS = [
  { value: 'today', label: 'Hari Ini' },
  { value: '7d', label: '7 Hari' },
  { value: 'month', label: 'Bulan Ini' },
  { value: 'custom', label: 'Kustom' },
];

export default function ListControls() {
  const sorts = useCommonSorts();
  const [sort, setSort] = useState('newest');
  const [status, setStatus] = useState('');
  const [search, setSearch] = useState('kopi');
  const [page, setPage] = useState(5);
  const [period, setPeriod] = useState({ preset: 'month', from: '', to: '' });
  return (
    <div className="flex flex-col gap-6">
      <div className="flex gap-2">
        <FilterPopover activeCount={status ? 1 : 0}>
          <FilterOptionGroup
            label="Status"
            value={status}
            onChange={setStatus}
            options={[{ value: '', label: 'Semua Status' }, ...STATUSES]}
          />
        </FilterPopover>
        <SortPopover value={sort} onChange={setSort} options={sorts} />
      </div>
      <MobileSearchBar
        value={search}
        onChange={setSearch}
        placeholder="Cari nama, telepon, atau email…"
        onFilterClick={() => {}}
        activeFilterCount={12}
      />
      <FilterBar
        search={search}
        onSearchChange={setSearch}
        sort={sort}
        onSortChange={setSort}
        sortOptions={sorts}
        filters={[{ value: status, onChange: setStatus, placeholder: 'Semua Status', options: STATUSES }]}
      />
      <PeriodFilter value={period} onChange={setPeriod} presets={PERIODS} />
      <Pagination total={250} page={page} pageSize={25} onChange={setPage} />
      <Pagination total={1} page={1} pageSize={25} onChange={() => {}} />
    </div>
  );
}
