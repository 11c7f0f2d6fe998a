import { useMutation, useQueryClient } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { POS_KEYS, type PpobTransaction, posApi } from '#pos/posApi.ts';
import { splitSerial } from '#pos/ppobReceipt.ts';
import { Button } from '#ui/Button.tsx';
import { copyText } from '#ui/copyText.ts';
import { Icon } from '#ui/Icon.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    berhasil: 'PPOB berhasil',
    token: 'Token',
    snRef: 'SN / Ref',
    salin: 'Salin',
    tersalin: 'Disalin',
    diproses: 'PPOB sedang diproses',
    diprosesDesc:
      'Menunggu kabar supplier. Struk dicetak begitu token/SN keluar, atau cetak ulang dari Riwayat.',
    ditahan: 'PPOB ditahan sementara',
    gagal: 'PPOB gagal',
    sudahDikembalikan: 'Kembalikan {n} ke pelanggan. Sudah dicatat sebagai kas keluar.',
    sudahDikembalikanTanpaNominal: 'Uang pelanggan untuk item ini sudah dicatat dikembalikan.',
    perluDikembalikan: 'Uang pelanggan untuk item ini belum dikembalikan.',
    kembalikan: 'Uang sudah dikembalikan ke pelanggan',
    memproses: 'Mencatat…',
    tercatat: 'Pengembalian {n} dicatat',
    gagalMencatat: 'Gagal mencatat pengembalian',
  },
  en: {
    berhasil: 'PPOB succeeded',
    salin: 'Copy',
    tersalin: 'Copied',
    diproses: 'PPOB is processing',
    diprosesDesc:
      'Waiting for the supplier. The receipt prints once the token/SN is out, or reprint it from History.',
    ditahan: 'PPOB on hold',
    gagal: 'PPOB failed',
    sudahDikembalikan: 'Give {n} back to the customer. Already recorded as cash out.',
    sudahDikembalikanTanpaNominal: "The customer's money for this item is recorded as returned.",
    perluDikembalikan: "The customer's money for this item hasn't been returned yet.",
    kembalikan: 'Money returned to the customer',
    memproses: 'Recording…',
    tercatat: 'Refund of {n} recorded',
    gagalMencatat: 'Failed to record the refund',
  },
} satisfies TextDictionary;

interface PpobReceiptStatusProps {
  orderId?: string;
  ppob: PpobTransaction;
  refundedAmount?: number;
  /** Reads the sale anew, after a refund was recorded or refused. */
  onChanged?: () => unknown;
}

/** How the purchase of a sale's digital product went, and what the cashier owes the customer. */
export function PpobReceiptStatus({ ppob, ...refund }: PpobReceiptStatusProps) {
  const t = useT(TEXTS);
  if (ppob.status === 'success') return <SuccessBox ppob={ppob} />;
  if (ppob.status === 'failed') return <FailedBox ppob={ppob} {...refund} />;
  return (
    <Box
      look="bg-surface-sunken text-ink"
      icon={
        <Icon
          name="solar:refresh-linear"
          className={ppob.held ? undefined : 'animate-spin [animation-duration:2s]'}
        />
      }
      title={`${t(ppob.held ? 'ditahan' : 'diproses')} · ${ppob.destination ?? ''}`}
    >
      {ppob.held ? ppob.statusText : t('diprosesDesc')}
    </Box>
  );
}

function SuccessBox({ ppob }: { ppob: PpobTransaction }) {
  const t = useT(TEXTS);
  const { first, info, isToken } = splitSerial(ppob.serialNumber);

  return (
    <Box
      look="bg-success-soft text-success"
      icon={<Icon name="solar:check-circle-linear" />}
      title={`${t('berhasil')} · ${ppob.destination ?? ''}`}
    >
      {first && (
        <div className="mt-1 text-ink">
          <div className="flex items-center justify-between gap-2">
            <span className="text-caption text-ink-soft">{t(isToken ? 'token' : 'snRef')}</span>
            <Button small icon="solar:copy-linear" onClick={() => void copyText(first, t('tersalin'))}>
              {t('salin')}
            </Button>
          </div>
          <code className={cn('mt-1 block text-body font-semibold break-all', isToken && 'text-title')}>
            {first}
          </code>
          {info.length > 0 && <p className="text-ink-soft">{info.join(' · ')}</p>}
        </div>
      )}
    </Box>
  );
}

function FailedBox({ orderId, ppob, refundedAmount, onChanged }: PpobReceiptStatusProps) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const refund = useMutation({
    mutationFn: (id: string) => posApi.ppobRefund(id),
    onSuccess: ({ amount }, id) => {
      toast.success(t('tercatat', { n: formatRupiahTight(amount) }));
      void queryClient.invalidateQueries({ queryKey: [...POS_KEYS.soldPpob, id] });
    },
    onError: (failure) => toast.error(failureText(failure, t('gagalMencatat'))),
    // Until the new state is read, the button would ask for the money again.
    onSettled: () => onChanged?.(),
  });

  function outcome() {
    if (!ppob.customerRefunded) return t('perluDikembalikan');
    // Whoever pressed the button has given the money, and must not be told to give it.
    if (!refundedAmount || !refund.isIdle) return t('sudahDikembalikanTanpaNominal');
    return t('sudahDikembalikan', { n: formatRupiahTight(refundedAmount) });
  }

  return (
    <Box
      look="bg-danger-soft text-danger"
      icon={<Icon name="solar:close-circle-linear" />}
      title={`${t('gagal')}: ${ppob.statusText ?? ''}`}
    >
      {outcome()}
      {!ppob.customerRefunded && orderId && (
        <Button className="mt-2 w-full" busy={refund.isPending} onClick={() => refund.mutate(orderId)}>
          {t(refund.isPending ? 'memproses' : 'kembalikan')}
        </Button>
      )}
    </Box>
  );
}

interface BoxProps {
  look: string;
  icon: ReactNode;
  title: string;
  children: ReactNode;
}

function Box({ look, icon, title, children }: BoxProps) {
  return (
    <div role="status" className={cn('rounded-card p-3 text-small', look)}>
      <p className="flex items-start gap-2 text-body font-semibold">
        {icon}
        <span className="min-w-0 break-words">{title}</span>
      </p>
      {children}
    </div>
  );
}
