import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { avatarColorFor } from '#pos/avatarColor.ts';
import { CustomerRow } from '#pos/CustomerRow.tsx';
import { CustomerAvatar } from '#pricing/CustomerAvatar.tsx';
import type { Customer } from '#pricing/customers.ts';
import { LevelBadge } from '#pricing/LevelBadge.tsx';
import { useCustomerLevels } from '#pricing/useCustomerLevels.ts';
import { useCustomers } from '#pricing/useCustomers.ts';
import { Badge } from '#ui/Badge.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { LongList } from '#ui/LongList.tsx';
import { Modal } from '#ui/Modal.tsx';
import { SearchBox } from '#ui/SearchBox.tsx';
import { useGrowAtEnd } from '#ui/useGrowAtEnd.ts';
import { useMinWidth } from '#ui/useMinWidth.ts';

const TEXTS = {
  id: {
    pilihPelanggan: 'Pilih Pelanggan',
    cari: 'Cari nama atau nomor HP…',
    tidakDitemukan: 'Pelanggan tidak ditemukan',
    hutang: 'Hutang {amount}',
  },
  en: {
    pilihPelanggan: 'Select Customer',
    cari: 'Search name or phone number…',
    tidakDitemukan: 'No customers found',
    hutang: 'Debt {amount}',
  },
} satisfies TextDictionary;

interface CreditCustomerPickerProps {
  isOpen: boolean;
  selectedId: string | null;
  onSelect: (customer: Customer) => void;
  onClose: () => void;
}

/** Chooses who will owe the money, with what each owes already. */
export function CreditCustomerPicker({ isOpen, selectedId, onSelect, onClose }: CreditCustomerPickerProps) {
  const t = useT(TEXTS);
  const isWide = useMinWidth('md');
  const list = useCustomers({ tableFrom: 'never' });
  const { levels } = useCustomerLevels();
  const end = useGrowAtEnd(list, isOpen);
  const active = list.customers.filter(({ status }) => status === 'active');

  function choose(customer: Customer) {
    onSelect(customer);
    onClose();
    list.setSearch('');
  }

  function badgesOf({ levelId, outstandingBalance }: Customer) {
    const level = levels.find(({ id }) => id === levelId);
    const amount = formatRupiah(outstandingBalance, { gap: 'space' });
    return (
      <>
        {level && <LevelBadge {...level} />}
        {outstandingBalance > 0 && <Badge variant="danger" label={t('hutang', { amount })} />}
      </>
    );
  }

  return (
    <Modal isOpen={isOpen} onClose={onClose} title={t('pilihPelanggan')} ignoresBack>
      <div className="-mx-4 -my-4 flex h-[70dvh] flex-col md:-mx-6 md:-my-5 md:h-120">
        <SearchBox
          // A phone's keyboard would cover the customers.
          autoFocus={isWide === true}
          className="m-3"
          value={list.search}
          onChange={list.setSearch}
          placeholder={t('cari')}
        />
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain border-t border-line px-1 md:px-3">
          {list.status === 'loading' ? (
            <div className="p-3">
              <LoadingState rows={6} />
            </div>
          ) : active.length === 0 && !list.hasMore ? (
            <p className="py-12 text-center text-body text-ink-soft">{t('tidakDitemukan')}</p>
          ) : (
            <LongList rows={active}>
              {(customer) => (
                <li key={customer.id}>
                  <CustomerRow
                    lead={<CustomerAvatar customer={customer} colorFor={avatarColorFor} />}
                    name={customer.name}
                    badge={badgesOf(customer)}
                    detail={customer.phone ?? ''}
                    isSelected={customer.id === selectedId}
                    onPick={() => choose(customer)}
                  />
                </li>
              )}
            </LongList>
          )}
          <div ref={end} className="h-2" />
        </div>
      </div>
    </Modal>
  );
}
