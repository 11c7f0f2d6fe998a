import { type TextDictionary, useT } from '#core/lang.tsx';
import { NativePrinterCard } from '#printing/NativePrinterCard.tsx';
import { isNativePrint } from '#printing/nativePrint.ts';
import { WebPrinterCard } from '#printing/WebPrinterCard.tsx';
import type { SettingsFormState } from '#settings/useSettingsForm.ts';
import { SwitchRow } from '#ui/fields/SwitchRow.tsx';
import { HintBox } from '#ui/HintBox.tsx';

const TEXTS = {
  id: {
    cetakOtomatis: 'Cetak otomatis setelah transaksi',
    cetakNote: 'Struk langsung dicetak tanpa konfirmasi',
    cetakDi:
      'Hanya di perangkat yang printernya sudah diatur di atas. Dialog cetak browser tidak terbuka sendiri.',
    perPerangkat: 'Pengaturan koneksi printer bersifat per-perangkat.',
  },
  en: {
    cetakOtomatis: 'Auto-print after transaction',
    cetakNote: 'Receipt is printed immediately without confirmation',
    cetakDi:
      'Only on devices whose printer is set up above. The browser print dialog does not open by itself.',
    perPerangkat: 'Printer connection settings are per-device.',
  },
} satisfies TextDictionary;

export function PrinterTab({ form, set }: SettingsFormState) {
  const t = useT(TEXTS);
  return (
    <div className="flex max-w-3xl flex-col gap-4">
      {isNativePrint() ? <NativePrinterCard /> : <WebPrinterCard />}
      <div className="*:rounded-card *:bg-surface *:shadow-card">
        <SwitchRow
          label={t('cetakOtomatis')}
          note={t('cetakNote')}
          value={form.printAutomatic}
          onChange={(printAutomatic) => set({ printAutomatic })}
        >
          <HintBox>{t('cetakDi')}</HintBox>
        </SwitchRow>
      </div>
      <p className="text-caption text-ink-soft">{t('perPerangkat')}</p>
    </div>
  );
}
