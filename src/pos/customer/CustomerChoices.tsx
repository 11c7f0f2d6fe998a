import type { ReactNode } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CustomerAvatar } from '#customers/CustomerAvatar.tsx';
import { CustomerLevelBadge } from '#customers/CustomerLevelBadge.tsx';
import type { Customer } from '#customers/customers.ts';
import { useCustomerLevels } from '#customers/useCustomerLevels.ts';
import type { useCustomers } from '#customers/useCustomers.ts';
import { avatarColorFor } from '#pos/customer/avatarColor.ts';
import { CustomerRow } from '#pos/customer/CustomerRow.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { LongList } from '#ui/lists/LongList.tsx';
import { useGrowAtEnd } from '#ui/lists/useGrowAtEnd.ts';

const TEXTS = {
  id: { gagalMemuat: 'Gagal memuat pelanggan' },
  en: { gagalMemuat: 'Failed to load customers' },
} satisfies TextDictionary;

interface CustomerChoicesProps {
  list: ReturnType<typeof useCustomers>;
  isOpen: boolean;
  selectedId: string | null;
  notFound: string;
  detailOf: (customer: Customer) => string;
  /** What stands beside the customer's level. */
  badgeOf?: (customer: Customer) => ReactNode;
  onPick: (customer: Customer) => void;
}

/** The active customers to choose from; more come as the list nears its end. */
export function CustomerChoices(props: CustomerChoicesProps) {
  const { list, isOpen, selectedId, notFound, detailOf, badgeOf, onPick } = props;
  const t = useT(TEXTS);
  const { levels } = useCustomerLevels();
  const end = useGrowAtEnd(list, isOpen);
  const active = list.customers.filter(({ status }) => status === 'active');

  function choice(customer: Customer) {
    const level = levels.find(({ id }) => id === customer.levelId);
    return (
      <li key={customer.id}>
        <CustomerRow
          lead={<CustomerAvatar customer={customer} colorFor={avatarColorFor} />}
          name={customer.name}
          badge={
            <>
              {level && <CustomerLevelBadge {...level} />}
              {badgeOf?.(customer)}
            </>
          }
          detail={detailOf(customer)}
          isSelected={customer.id === selectedId}
          onPick={() => onPick(customer)}
        />
      </li>
    );
  }

  return (
    <>
      {list.status === 'failed' ? (
        <ErrorState message={t('gagalMemuat')} onRetry={() => void list.refetch()} />
      ) : list.status === 'loading' ? (
        <div className="p-3">
          <LoadingState rows={6} />
        </div>
      ) : active.length === 0 && !list.hasMore ? (
        <p className="py-12 text-center text-body text-ink-soft">{notFound}</p>
      ) : (
        <LongList rows={active}>{choice}</LongList>
      )}
      <div ref={end} className="h-2" />
    </>
  );
}
