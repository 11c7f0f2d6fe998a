import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { Customer } from '#customers/customers.ts';
import { useCustomers } from '#customers/useCustomers.ts';
import { CustomerChoices } from '#pos/customer/CustomerChoices.tsx';
import { GuestRow } from '#pos/customer/GuestRow.tsx';
import { Badge } from '#ui/Badge.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';
import { useMinWidth } from '#ui/useMinWidth.ts';

const TEXTS = {
  id: {
    pilihPelanggan: 'Pilih Pelanggan',
    cariPlaceholder: 'Cari nama atau nomor HP…',
    pelangganTidakDitemukan: 'Pelanggan tidak ditemukan',
    hutangBadge: 'Hutang {amount}',
  },
  en: {
    pilihPelanggan: 'Select Customer',
    cariPlaceholder: 'Search name or phone number…',
    pelangganTidakDitemukan: 'No customers found',
    hutangBadge: 'Debt {amount}',
  },
} satisfies TextDictionary;

interface CreditCustomerPickerProps {
  isOpen: boolean;
  selectedId: string | null;
  onSelect: (customer: Customer) => void;
  /** Offers "Tamu" too, for a sale that nobody owes. */
  onGuest?: () => void;
  onClose: () => void;
}

/** Chooses who will owe the money, with what each owes already. */
export function CreditCustomerPicker(props: CreditCustomerPickerProps) {
  const { isOpen, selectedId, onSelect, onGuest, onClose } = props;
  const t = useT(TEXTS);
  const isWide = useMinWidth('md');
  const list = useCustomers({ step: 50, status: 'active', isPicker: true });

  function choose(customer: Customer) {
    onSelect(customer);
    onClose();
    list.setSearch('');
  }

  function chooseGuest() {
    onGuest?.();
    onClose();
  }

  function debtOf({ outstandingBalance }: Customer) {
    const amount = formatRupiah(outstandingBalance);
    return outstandingBalance > 0 && <Badge variant="danger" label={t('hutangBadge', { amount })} />;
  }

  return (
    <Modal isOpen={isOpen} onClose={onClose} title={t('pilihPelanggan')}>
      <div className="-mx-4 -my-4 flex h-[70dvh] flex-col md:-mx-6 md:-my-5 md:h-120">
        <SearchBox
          // A phone's keyboard would cover the customers.
          autoFocus={isWide === true}
          className="m-3"
          value={list.search}
          onChange={list.setSearch}
          placeholder={t('cariPlaceholder')}
        />
        <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain border-t border-line px-1 md:px-3">
          {onGuest && <GuestRow isSelected={false} onPick={chooseGuest} />}
          <CustomerChoices
            list={list}
            isOpen={isOpen}
            selectedId={selectedId}
            notFound={t('pelangganTidakDitemukan')}
            detailOf={({ phone }) => phone ?? ''}
            badgeOf={debtOf}
            onPick={choose}
          />
        </div>
      </div>
    </Modal>
  );
}
