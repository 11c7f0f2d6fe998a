import { type TextDictionary, useT } from '#core/lang.tsx';
import type { SettingsForm } from '#settings/settingsForm.ts';

const TEXTS = {
  id: {
    namaToko: 'Nama Toko',
    pelanggan: 'Pelanggan',
    noHp: 'No. HP/WA',
    alamat: 'Alamat',
    kasir: 'Kasir',
    outlet: 'Outlet: Pusat',
    diskon: 'Diskon',
    ppn: 'PPN 11%',
    tunai: 'Tunai',
    kembali: 'Kembali',
    terimaKasih: 'Terima kasih!',
  },
  en: {
    namaToko: 'Store Name',
    pelanggan: 'Customer',
    noHp: 'Phone',
    alamat: 'Address',
    kasir: 'Cashier',
    outlet: 'Outlet: Main',
    diskon: 'Discount',
    ppn: 'VAT 11%',
    tunai: 'Cash',
    kembali: 'Change',
    terimaKasih: 'Thank you!',
  },
} satisfies TextDictionary;

type Shown = Pick<SettingsForm, 'storeName' | 'receiptHeader' | 'receiptFooter' | 'receiptShow'>;

/** A made-up receipt with the texts and lines that are chosen now. */
export function ReceiptPreview({ form }: { form: Shown }) {
  const t = useT(TEXTS);
  const { receiptShow: show } = form;
  return (
    <div className="mx-auto w-full max-w-55 border border-line bg-surface p-3 font-mono text-caption break-words whitespace-pre-wrap shadow-raised">
      {show.logo && <p className="text-center font-bold">{form.storeName || t('namaToko')}</p>}
      <Centred text={form.receiptHeader} />
      <Rule />
      {show.noStruk && <p>No: TRX-0042</p>}
      <p>26 Mei 2026{'  '}10:32</p>
      <p>{t('pelanggan')}: Rina</p>
      {show.customerPhone && <p>{t('noHp')}: 0812-3456-7890</p>}
      {show.customerAddress && <p>{t('alamat')}: Jl. Kenanga No. 5</p>}
      {show.kasir && <p>{t('kasir')}: Andi</p>}
      {show.outlet && <p>{t('outlet')}</p>}
      <Rule />
      <Pair left="Es Teh x2" right="8.000" />
      <Pair left="Kerupuk x1" right="3.500" />
      {show.diskon && <Pair left={t('diskon')} right="-1.000" />}
      <Rule />
      {show.pajak && <Pair left={t('ppn')} right="1.155" />}
      <div className="font-bold">
        <Pair left="Total" right="11.500" />
      </div>
      <Pair left={t('tunai')} right="20.000" />
      <Pair left={t('kembali')} right="8.500" />
      <Rule />
      <Centred text={form.receiptFooter || t('terimaKasih')} />
      {show.qr && <div aria-hidden className="mx-auto mt-2 size-12 bg-ink" />}
    </div>
  );
}

function Rule() {
  return <hr className="my-1.5 border-dashed border-ink-faint" />;
}

function Centred({ text }: { text: string }) {
  return text && <p className="text-center">{text}</p>;
}

function Pair({ left, right }: { left: string; right: string }) {
  return (
    <p className="flex justify-between gap-2">
      <span>{left}</span>
      <span>{right}</span>
    </p>
  );
}
