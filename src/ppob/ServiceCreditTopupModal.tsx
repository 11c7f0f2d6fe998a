import { useQueryClient } from '@tanstack/react-query';
import { useLayoutEffect, useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ManualTopupTab } from '#ppob/ManualTopupTab.tsx';
import { SERVICE_CREDIT_KEY, type ServiceCreditTopup } from '#ppob/serviceCredit.ts';
import { VaQrisTopupTab } from '#ppob/VaQrisTopupTab.tsx';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { guardTaps } from '#ui/overlays/guardTaps.ts';
import { Modal } from '#ui/overlays/Modal.tsx';
import { Tabs } from '#ui/Tabs.tsx';

const TEXTS = {
  id: {
    beliToken: 'Beli Token',
    info: '1 Token = Rp1. Langsung dipakai buat beli pulsa/produk PPOB, bukan saldo/deposit.',
    manual: 'Transfer Manual',
    gateway: 'VA / QRIS',
    jumlahToken: 'Jumlah Token',
    batas: 'Minimal {min}, maksimal Rp50.000.000.',
  },
  en: {
    beliToken: 'Buy Token',
    info: '1 Token = Rp1. Spent directly on airtime/PPOB products, not a balance or deposit.',
    manual: 'Manual Transfer',
    jumlahToken: 'Token Amount',
    batas: 'Minimum {min}, maximum Rp50.000.000.',
  },
} satisfies TextDictionary;

const MAX_AMOUNT = 50_000_000;
const TABS = { manual: ManualTopupTab, gateway: VaQrisTopupTab };
type TabName = keyof typeof TABS;

interface ServiceCreditTopupModalProps {
  onClose: () => void;
  /** The amounts offered, in rupiah. */
  nominals?: number[];
  defaultAmount?: number;
  min?: number;
}

/** The store buys tokens, from which the platform takes what digital products and messages cost. */
export function ServiceCreditTopupModal({
  onClose,
  nominals = [25_000, 50_000, 100_000, 250_000],
  defaultAmount = 50_000,
  min = 10_000,
}: ServiceCreditTopupModalProps) {
  const t = useT(TEXTS);
  const queryClient = useQueryClient();
  const [tab, setTab] = useState<TabName>('manual');
  const [amount, setAmount] = useState(defaultAmount);
  /** Each under the tab that it was made in: its answer may come once the other one is open. */
  const [topups, setTopups] = useState<Partial<Record<TabName, ServiceCreditTopup>>>({});
  const topup = topups[tab];
  const Tab = TABS[tab];
  // Who goes on tapping would cancel or close the bill that was just made.
  // biome-ignore lint/correctness/useExhaustiveDependencies: with each bill
  useLayoutEffect(guardTaps, [topup]);

  function changeTab(next: TabName) {
    setTab(next);
    if (next !== tab) setTopups({});
  }

  function close() {
    void queryClient.invalidateQueries({ queryKey: SERVICE_CREDIT_KEY });
    onClose();
  }

  return (
    // A tap beside the dialog must not take away the account that the store is just paying to.
    <Modal isOpen onClose={close} title={t('beliToken')} size="sm" closeOnBackdrop={!topup}>
      <div className="flex flex-col gap-4">
        <Tabs
          options={[
            { value: 'manual', label: t('manual') },
            { value: 'gateway', label: t('gateway') },
          ]}
          value={tab}
          onChange={changeTab}
          className="md:w-auto"
        />
        {!topup && (
          <fieldset className="flex flex-col gap-2">
            <legend className="mb-1.5 text-small font-medium text-ink-soft">{t('jumlahToken')}</legend>
            <div className="grid grid-cols-2 gap-2">
              {nominals.map((nominal) => (
                <button
                  key={nominal}
                  type="button"
                  aria-pressed={nominal === amount}
                  onClick={() => setAmount(nominal)}
                  className={cn(
                    'numeric h-11 rounded-control border border-line font-medium',
                    nominal === amount && 'border-accent bg-accent-soft text-accent',
                  )}
                >
                  {formatRupiahTight(nominal)}
                </button>
              ))}
            </div>
            <CurrencyInput value={amount} onChange={setAmount} aria-label={t('jumlahToken')} />
            <p className="text-caption text-ink-soft">
              {t('batas', { min: formatRupiahTight(min) })} {t('info')}
            </p>
          </fieldset>
        )}
        <Tab
          amount={amount}
          isAmountValid={Number.isInteger(amount) && amount >= min && amount <= MAX_AMOUNT}
          topup={topup}
          onTopup={(next) => setTopups((now) => ({ ...now, [tab]: next }))}
          onClose={close}
        />
      </div>
    </Modal>
  );
}
