import { cn } from '#core/cn.ts';
import { formatDate } from '#core/dates.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PpobPick } from '#pos/ppob/usePpobPick.ts';
import { Icon } from '#ui/Icon.tsx';
import { ConfirmDialog } from '#ui/overlays/ConfirmDialog.tsx';

const TEXTS = {
  id: {
    hargaBerubahJudul: 'Harga baru saja berubah',
    hargaBerubahIsi: 'Harga {name} dari supplier berubah. Lanjutkan dengan harga baru?',
    hargaLama: 'Harga sebelumnya',
    hargaBaru: 'Harga sekarang',
    lanjutkan: 'Lanjutkan',
    kembarJudul: 'Nomor ini sudah dibeli',
    kembarIsi:
      '{name} ke {dest} sudah dibeli {count}x dalam 24 jam terakhir (terakhir pukul {jam}). Ini akan jadi pembelian ke-{ke}. Lanjutkan hanya kalau pelanggan memang minta lagi.',
    kembarLanjut: 'Ya, beli lagi',
  },
  en: {
    hargaBerubahJudul: 'The price just changed',
    hargaBerubahIsi: 'The supplier price for {name} changed. Continue at the new price?',
    hargaLama: 'Previous price',
    hargaBaru: 'Current price',
    lanjutkan: 'Continue',
    kembarJudul: 'This number was already topped up',
    kembarIsi:
      '{name} to {dest} was already bought {count}x in the last 24 hours (latest at {jam}). This will be purchase #{ke}. Continue only if the customer really wants it again.',
    kembarLanjut: 'Yes, buy again',
  },
} satisfies TextDictionary;

/** What the cashier has to agree to before a digital product goes into the cart. */
export function PpobConfirmations({ pick }: { pick: PpobPick }) {
  const t = useT(TEXTS);
  const { repeat, newPrice } = pick;
  const { count = 0, lastAt = '' } = repeat?.check.duplicate ?? {};
  return (
    <>
      <ConfirmDialog
        isOpen={repeat !== undefined}
        onClose={pick.closeRepeat}
        onConfirm={pick.confirmRepeat}
        title={t('kembarJudul')}
        confirmLabel={t('kembarLanjut')}
        description={
          repeat && (
            <div className="flex gap-3">
              <Icon name="solar:danger-triangle-linear" className="size-6 text-danger" />
              <p>
                {t('kembarIsi', {
                  name: repeat.product.name,
                  dest: repeat.destination,
                  count,
                  ke: count + 1,
                  jam: formatDate(lastAt, 'id', 'time'),
                })}
              </p>
            </div>
          )
        }
      />
      <ConfirmDialog
        isOpen={newPrice !== undefined}
        onClose={pick.closePrice}
        onConfirm={pick.confirmPrice}
        title={t('hargaBerubahJudul')}
        confirmLabel={t('lanjutkan')}
        confirmVariant="primary"
        description={
          newPrice && (
            <>
              <p>{t('hargaBerubahIsi', { name: newPrice.product.name })}</p>
              <div className="numeric mt-4 flex items-center justify-center gap-4 text-center">
                <p>
                  <span className="block text-caption">{t('hargaLama')}</span>
                  <s className="text-section">{formatRupiahTight(newPrice.before)}</s>
                </p>
                <Icon name="solar:arrow-right-linear" />
                <p className={cn(newPrice.after > newPrice.before ? 'text-danger' : 'text-success')}>
                  <span className="block text-caption">{t('hargaBaru')}</span>
                  <strong className="text-title">{formatRupiahTight(newPrice.after)}</strong>
                </p>
              </div>
            </>
          )
        }
      />
    </>
  );
}
