import { type TextDictionary, useT } from '#core/lang.tsx';
import { DeleteStoreCard } from '#settings/DeleteStoreCard.tsx';
import { ResetDataCard } from '#settings/ResetDataCard.tsx';
import type { SettingsFormState } from '#settings/useSettingsForm.ts';
import { V2SyncCard } from '#settings/V2SyncCard.tsx';
import { SwitchRow } from '#ui/fields/SwitchRow.tsx';
import { FormCard } from '#ui/forms/FormCard.tsx';
import { HintBox } from '#ui/HintBox.tsx';

const TEXTS = {
  id: {
    keamananKasir: 'Keamanan Kasir (PIN)',
    pin: 'PIN untuk buka POS',
    pinNote: 'Kasir harus input PIN sebelum membuka aplikasi kasir',
    pinBelum: 'Kasir belum dimintai PIN: aplikasi ini baru menyimpan aturannya.',
    shift: 'Wajib buka shift sebelum transaksi',
    shiftNote:
      'Kasir harus buka shift dulu sebelum bisa bayar/transaksi di POS. Matikan bila toko tidak butuh rekonsiliasi kas per-shift.',
  },
  en: {
    keamananKasir: 'Cashier Security (PIN)',
    pin: 'PIN to open POS',
    pinNote: 'Cashier must enter PIN before opening the cashier app',
    pinBelum: 'Cashiers are not asked for a PIN yet: this app only keeps the rule.',
    shift: 'Require shift before transactions',
    shiftNote:
      "Cashier must open a shift before they can process payments/sales in POS. Turn off if the store doesn't need per-shift cash reconciliation.",
  },
} satisfies TextDictionary;

export function SecurityTab({ form, set }: SettingsFormState) {
  const t = useT(TEXTS);
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <div className="flex flex-col gap-4">
        <FormCard title={t('keamananKasir')}>
          <SwitchRow
            label={t('pin')}
            note={t('pinNote')}
            value={form.requirePinPos}
            onChange={(requirePinPos) => set({ requirePinPos })}
          >
            <HintBox>{t('pinBelum')}</HintBox>
          </SwitchRow>
          <SwitchRow
            label={t('shift')}
            note={t('shiftNote')}
            value={form.requireShift}
            onChange={(requireShift) => set({ requireShift })}
          />
        </FormCard>
        <V2SyncCard />
      </div>
      <div className="flex flex-col gap-4">
        <ResetDataCard />
        <DeleteStoreCard />
      </div>
    </div>
  );
}
