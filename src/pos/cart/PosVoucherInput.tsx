import { type FormEvent, useId, useState } from 'react';
import { todayLocal } from '#core/dates.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { countEndedSales } from '#pos/cart/liveSale.ts';
import { isVoucherExpired, type Voucher, vouchersApi } from '#promotions/vouchers.ts';
import { Button } from '#ui/Button.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    lepas: 'Lepas',
    kode: 'Kode voucher',
    pakai: 'Pakai',
    tidakDitemukan: 'Kode voucher tidak ditemukan',
    kedaluwarsa: 'Voucher sudah kedaluwarsa',
    offline: 'Voucher tidak bisa dicek saat offline',
  },
  en: {
    lepas: 'Remove',
    kode: 'Voucher code',
    pakai: 'Apply',
    tidakDitemukan: 'Voucher code not found',
    kedaluwarsa: 'The voucher has expired',
    offline: "Vouchers can't be checked offline",
  },
} satisfies TextDictionary;

interface PosVoucherInputProps {
  voucher: Voucher | null;
  /** What the voucher takes off right now. */
  discount: number;
  note: string | null;
  onApply: (voucher: Voucher) => void;
  onClear: () => void;
}

async function findVoucher(code: string): Promise<Voucher | undefined> {
  const { data } = await vouchersApi.list({ search: code, status: 'active', limit: 100 });
  return data.find((voucher) => voucher.code.toUpperCase() === code);
}

export function PosVoucherInput({ voucher, discount, note, onApply, onClear }: PosVoucherInputProps) {
  const t = useT(TEXTS);
  if (!voucher) return <VoucherCodeField onApply={onApply} />;
  return (
    <div className="text-small">
      <div className="flex items-center gap-2">
        <Icon name="solar:ticket-sale-linear" className="size-4 text-accent" />
        <span className="min-w-0 flex-1 truncate text-ink">Voucher {voucher.code}</span>
        <span className="text-ink tabular-nums">−{formatRupiahTight(discount)}</span>
        <Button look="ghost" small onClick={onClear}>
          {t('lepas')}
        </Button>
      </div>
      {note && <p className="text-caption text-warning">{note}</p>}
    </div>
  );
}

function VoucherCodeField({ onApply }: Pick<PosVoucherInputProps, 'onApply'>) {
  const t = useT(TEXTS);
  const id = useId();
  const [text, setText] = useState('');
  const [searching, setSearching] = useState(false);
  const code = text.trim().toUpperCase();

  async function apply(event: FormEvent) {
    event.preventDefault();
    if (!code || searching) return;
    setSearching(true);
    const ended = countEndedSales();
    try {
      const found = await findVoucher(code);
      // The next customer must not get this one's voucher.
      if (countEndedSales() !== ended) return;
      if (!found) toast.error(t('tidakDitemukan'));
      else if (isVoucherExpired(found, todayLocal())) toast.error(t('kedaluwarsa'));
      else {
        onApply(found);
        setText('');
      }
    } catch {
      toast.error(t('offline'));
    } finally {
      setSearching(false);
    }
  }

  return (
    <form onSubmit={apply} className="mb-1 flex items-center gap-2">
      <label htmlFor={id} className="text-small text-ink-soft">
        Voucher
      </label>
      <input
        id={id}
        value={text}
        onChange={(event) => setText(event.target.value)}
        placeholder={t('kode')}
        autoComplete="off"
        disabled={searching}
        className={`${inputClass} min-w-0 flex-1 uppercase placeholder:normal-case`}
      />
      <Button type="submit" busy={searching} disabled={!code}>
        {t('pakai')}
      </Button>
    </form>
  );
}
