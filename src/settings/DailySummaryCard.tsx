import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { SettingLine } from '#settings/SettingLine.tsx';
import { useStoreSettings } from '#settings/useStoreSettings.ts';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Switch } from '#ui/fields/Switch.tsx';
import { CardNote, FormCard } from '#ui/forms/FormPage.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    judul: 'Ringkasan Harian ke WhatsApp',
    penjelasan:
      'Tiap malam sekitar pukul 21.00 WIB, kami kirim omzet, laba kotor, jumlah transaksi, dan 3 produk terlaris hari itu. Hari tanpa transaksi tidak dikirim.',
    kirim: 'Kirim ringkasan harian',
    nomor: 'Nomor WhatsApp tujuan',
    simpanNomor: 'Simpan nomor',
    diaktifkan: 'Ringkasan harian diaktifkan.',
    dimatikan: 'Ringkasan harian dimatikan.',
  },
  en: {
    judul: 'Daily Summary on WhatsApp',
    penjelasan:
      'Every evening around 9 PM (WIB) we send sales, gross profit, transaction count and the top 3 products of the day. Days with no sales are skipped.',
    kirim: 'Send daily summary',
    nomor: 'WhatsApp number',
    simpanNomor: 'Save number',
    diaktifkan: 'Daily summary enabled.',
    dimatikan: 'Daily summary disabled.',
  },
} satisfies TextDictionary;

/** The day's figures on the owner's phone, each night. */
export function DailySummaryCard() {
  const t = useT(TEXTS);
  const { settings, updateSettings, isSavingSettings } = useStoreSettings();
  const stored = settings?.dailySummaryPhone ?? '';
  const [phone, setPhone] = useState(stored);
  /** Switched on, but without a number there is nothing to save yet. */
  const [isAsking, setAsking] = useState(false);
  const isOn = stored !== '' || isAsking;

  function save(dailySummaryPhone: string | null) {
    updateSettings(
      { dailySummaryPhone },
      {
        onSuccess: () => {
          setAsking(false);
          toast.success(t(dailySummaryPhone ? 'diaktifkan' : 'dimatikan'));
        },
      },
    );
  }

  function change(next: boolean) {
    if (!next) save(null);
    else if (phone.trim()) save(phone.trim());
    else setAsking(true);
  }

  return (
    <FormCard title={t('judul')}>
      <CardNote>{t('penjelasan')}</CardNote>
      <SettingLine title={t('kirim')}>
        <Switch label={t('kirim')} checked={isOn} disabled={isSavingSettings} onChange={change} />
      </SettingLine>
      {isOn && (
        <FormField label={t('nomor')}>
          <form
            className="flex gap-3"
            onSubmit={(event) => {
              event.preventDefault();
              if (phone.trim()) save(phone.trim());
            }}
          >
            <input
              type="tel"
              value={phone}
              onChange={(event) => setPhone(event.target.value)}
              placeholder="08123456789"
              className={inputClass}
            />
            <Button type="submit" busy={isSavingSettings} disabled={!phone.trim()}>
              {t('simpanNomor')}
            </Button>
          </form>
        </FormField>
      )}
    </FormCard>
  );
}
