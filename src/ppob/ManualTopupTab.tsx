import { useMutation, useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ManualTransfer } from '#ppob/ManualTransfer.tsx';
import { OpenTopup } from '#ppob/OpenTopup.tsx';
import { SERVICE_CREDIT_KEY, type ServiceCreditTopup, serviceCreditApi } from '#ppob/serviceCredit.ts';
import type { TopupTabProps } from '#ppob/topupParts.tsx';
import { useOpenTopups } from '#ppob/useOpenTopups.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    transferKe: 'Transfer ke rekening',
    belumAdaRekening: 'Belum ada rekening aktif. Hubungi admin platform.',
    memuatRekening: 'Memuat rekening…',
    gagalMemuat: 'Gagal memuat rekening',
    contoh:
      'Contoh: margin PPOB Rp50/trx, biaya VA Rp3.500/trx → butuh 70 transaksi cuma buat impas satu top up VA. Transfer manual = tanpa biaya itu.',
    buatTagihan: 'Buat Tagihan',
    memproses: 'Memproses…',
    gagal: 'Tagihan gagal dibuat. Coba lagi.',
  },
  en: {
    transferKe: 'Transfer to account',
    belumAdaRekening: 'No active account yet. Contact the platform admin.',
    memuatRekening: 'Loading accounts…',
    gagalMemuat: 'Failed to load accounts',
    contoh:
      'Example: PPOB margin Rp50/trx, VA fee Rp3,500/trx → it takes 70 transactions just to break even on one VA top up. Manual transfer = no such fee.',
    buatTagihan: 'Create Bill',
    memproses: 'Processing…',
    gagal: "The bill couldn't be created. Try again.",
  },
} satisfies TextDictionary;

/** Tokens by bank transfer: without a fee, but somebody has to confirm them. */
export function ManualTopupTab({ topup, onTopup, onClose, ...choice }: TopupTabProps) {
  const open = useOpenTopups();

  function show(next: ServiceCreditTopup | undefined) {
    if (next) open.keep(next);
    else if (topup) open.forget(topup.id);
    onTopup(next);
  }
  if (topup)
    return (
      <ManualTransfer
        topup={topup}
        onTopup={show}
        onSettled={() => open.forget(topup.id)}
        onClose={onClose}
      />
    );
  return (
    <>
      {open.topups.map((one) => (
        <OpenTopup
          key={one.id}
          topup={one}
          onContinue={() => onTopup(one)}
          onDone={() => open.forget(one.id)}
        />
      ))}
      <AccountChoice {...choice} onTopup={show} />
    </>
  );
}

function AccountChoice({ amount, isAmountValid, onTopup }: Omit<TopupTabProps, 'topup' | 'onClose'>) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [chosen, setChosen] = useState<string>();
  const list = useQuery({
    queryKey: [...SERVICE_CREDIT_KEY, 'bank-accounts'],
    queryFn: serviceCreditApi.bankAccounts,
  });
  const { data: accounts = [], isLoading } = list;
  const accountId = chosen ?? accounts[0]?.id;
  const create = useMutation({
    mutationFn: () => serviceCreditApi.topupManual(amount, accountId!),
    onSuccess: onTopup,
    onError: (failure) => toast.error(failureText(failure, t('gagal'))),
  });

  if (list.isLoadingError)
    return <ErrorState message={t('gagalMemuat')} onRetry={() => void list.refetch()} />;
  return (
    <>
      <fieldset className="flex flex-col gap-2">
        <legend className="mb-1.5 text-small font-medium text-ink-soft">{t('transferKe')}</legend>
        {accounts.length === 0 && (
          <p className="flex min-h-16 items-center text-ink-soft">
            {t(isLoading ? 'memuatRekening' : 'belumAdaRekening')}
          </p>
        )}
        {accounts.map(({ id, bankName, accountNo, accountHolder }) => (
          <button
            key={id}
            type="button"
            aria-pressed={id === accountId}
            onClick={() => setChosen(id)}
            className={cn(
              'min-h-16 rounded-control border border-line px-4 py-2 text-left',
              id === accountId && 'border-accent bg-accent-soft',
            )}
          >
            <span className="flex justify-between gap-3 font-semibold">
              {bankName} <span className="font-mono">{accountNo}</span>
            </span>
            <span className="text-small text-ink-soft">a.n. {accountHolder}</span>
          </button>
        ))}
      </fieldset>
      <p className="text-caption text-ink-soft">{t('contoh')}</p>
      <Button
        look="primary"
        busy={create.isPending}
        disabled={!isAmountValid || !accountId}
        onClick={() => create.mutate()}
      >
        {t(create.isPending ? 'memproses' : 'buatTagihan')}
      </Button>
    </>
  );
}
