import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { buildChecklist, CHANNEL_LABELS } from '#payments/kalpay/registration.ts';
import type { KalpayMerchant } from '#payments/kalpay.ts';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';
import { ProgressBar } from '#ui/ProgressBar.tsx';

const TEXTS = {
  id: {
    belum_daftar: 'Terima pembayaran online lewat KalPay',
    menerima: 'KalPay menerima VA & QRIS otomatis untuk pembeli tokomu.',
    biayaVa: 'Biaya VA mulai {fee}, QRIS {percent}%.',
    biayaQris: 'Biaya QRIS {percent}%.',
    otomatis: 'Saldo masuk otomatis setelah settlement bank.',
    mulai: 'Mulai daftar',
    draf: 'Pendaftaran belum dikirim',
    lengkap: '{done} dari {all} data & dokumen sudah lengkap.',
    lanjutkan: 'Lanjutkan pendaftaran →',
    diajukan: 'Sedang ditinjau tim KalPay',
    kabar: 'Biasanya selesai dalam 1 sampai 2 hari kerja. Kami kabari lewat notifikasi begitu ada keputusan.',
    ditolak: 'Pendaftaran ditolak',
    perbaiki: 'Perbaiki data',
    disetujui: 'KalPay aktif',
    lewat: 'Toko menerima pembayaran lewat {channels}.',
    dibekukan: 'KalPay dibekukan',
    ditahan: 'Pencairan ditahan sampai dibuka kembali. Hubungi support KalPay untuk info lebih lanjut.',
    belumDibuka: 'KalPay belum dibuka untuk umum. Pendaftaran tetap bisa dilanjutkan.',
  },
  en: {},
} satisfies TextDictionary;

const NEUTRAL = { box: 'border-line bg-surface', icon: 'text-accent' };
const WARNING = { box: 'border-transparent bg-warning-soft', icon: 'text-warning' };
const SUCCESS = { box: 'border-transparent bg-success-soft', icon: 'text-success' };
const DANGER = { box: 'border-transparent bg-danger-soft', icon: 'text-danger' };

const LOOKS = {
  belum_daftar: { ...NEUTRAL, name: 'solar:wallet-money-bold-duotone' },
  draf: { ...NEUTRAL, name: 'solar:document-text-bold-duotone' },
  diajukan: { ...WARNING, name: 'solar:clock-circle-bold-duotone' },
  ditolak: { ...DANGER, name: 'solar:close-circle-bold-duotone' },
  disetujui: { ...SUCCESS, name: 'solar:check-circle-bold-duotone' },
  dibekukan: { ...DANGER, name: 'solar:shield-warning-bold-duotone' },
};

interface KalpayStatusCardProps {
  merchant: KalpayMerchant;
  /** Leads to the registration; absent where one is there already. */
  onRegister?: () => void;
}

/** How the store stands with KalPay, and what it can do next. */
export function KalpayStatusCard({ merchant, onRegister }: KalpayStatusCardProps) {
  const t = useT(TEXTS);
  const { status, reviewNote, config } = merchant;
  const isKnown = Object.hasOwn(LOOKS, status);
  const look = isKnown ? LOOKS[status] : { ...NEUTRAL, name: 'solar:info-circle-bold-duotone' };

  function fees() {
    const percent = config.qrisFeePct;
    const vaFees = Object.values(config.vaFee);
    if (vaFees.length === 0) return t('biayaQris', { percent });
    return t('biayaVa', { fee: formatRupiahTight(Math.min(...vaFees)), percent });
  }

  function body(): ReactNode {
    if (status === 'belum_daftar')
      return (
        <>
          <p>{[t('menerima'), fees(), t('otomatis')].join(' ')}</p>
          {onRegister && (
            <Button look="primary" className="mt-2 w-fit" onClick={onRegister}>
              {t('mulai')}
            </Button>
          )}
        </>
      );
    if (status === 'draf') return <Progress merchant={merchant} onRegister={onRegister} />;
    if (status === 'diajukan') return <p>{t('kabar')}</p>;
    if (status === 'disetujui') {
      const channels = [...Object.keys(config.vaFee), 'qris'].map(
        (channel) => CHANNEL_LABELS[channel] ?? channel,
      );
      return <p>{t('lewat', { channels: channels.join(', ') })}</p>;
    }
    return (
      <>
        {reviewNote && <p className="font-medium whitespace-pre-line text-ink">{reviewNote}</p>}
        {status === 'dibekukan' && <p>{t('ditahan')}</p>}
        {status === 'ditolak' && onRegister && (
          <Button look="primary" className="mt-2 w-fit" onClick={onRegister}>
            {t('perbaiki')}
          </Button>
        )}
      </>
    );
  }

  return (
    <section className={cn('rounded-card border p-4 text-small text-ink-soft md:p-5', look.box)}>
      <div className="flex gap-3">
        <Icon name={look.name} className={cn('size-6', look.icon)} />
        {isKnown && (
          <div className="flex min-w-0 flex-1 flex-col gap-1">
            <h2 className="text-section text-ink">{t(status)}</h2>
            {body()}
          </div>
        )}
      </div>
      {!config.enabled && <p className="mt-3 border-t border-line pt-3">{t('belumDibuka')}</p>}
    </section>
  );
}

function Progress({ merchant, onRegister }: KalpayStatusCardProps) {
  const t = useT(TEXTS);
  const items = buildChecklist(merchant);
  const done = items.filter((item) => item.done).length;
  const text = t('lengkap', { done, all: items.length });
  return (
    <>
      <p className="mb-1">{text}</p>
      <ProgressBar percent={items.length ? Math.round((done / items.length) * 100) : 0} label={text} />
      {onRegister && (
        <Button look="ghost" className="-ml-3 w-fit" onClick={onRegister}>
          {t('lanjutkan')}
        </Button>
      )}
    </>
  );
}
