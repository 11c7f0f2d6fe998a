import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { PhoneInput } from '#customers/PhoneInput.tsx';
import { newClientRef } from '#offline/clientRefs.ts';
import { OriginPointPicker } from '#online/setup/OriginPointPicker.tsx';
import type { OpeningDraft } from '#online/setup/opening.ts';
import type { OpeningStepProps } from '#online/setup/ProfileStep.tsx';
import { useShopDomain } from '#online/setup/shopAddress.ts';
import { DestinationSearchField } from '#shipping/DestinationSearchField.tsx';
import { FormField } from '#ui/FormField.tsx';
import { RadioRow } from '#ui/RadioRow.tsx';
import { TextField } from '#ui/TextField.tsx';

const TEXTS = {
  id: {
    untukOngkir: 'Alamat asal toko dipakai untuk menghitung ongkir ke pelanggan.',
    label: 'Label Alamat',
    label_Toko: 'Toko',
    label_Gudang: 'Gudang',
    label_Rumah: 'Rumah',
    label_Lainnya: 'Lainnya',
    namaPengirim: 'Nama Pengirim',
    namaPlaceholder: 'Nama pengirim di alamat ini',
    hpPengirim: 'No. HP Pengirim',
    kota: 'Kota / Kecamatan',
    cariKota: 'Cari kota/kecamatan, cth. Tebet',
    detail: 'Detail Alamat',
    detailPlaceholder: 'Nama jalan, no. rumah, RT/RW, patokan',
    catatan: 'Catatan Kurir (opsional)',
    catatanPlaceholder: 'cth. Pagar hijau, titip ke satpam, hubungi sebelum sampai',
    catatanNote: 'Petunjuk tambahan untuk kurir saat ambil/antar barang.',
    ringkasan: 'Ringkasan',
    nama: 'Nama',
    alamat: 'Alamat',
  },
  en: {
    untukOngkir: "The store's address is used to work out shipping costs to customers.",
    label: 'Address Label',
    label_Toko: 'Store',
    label_Gudang: 'Warehouse',
    label_Rumah: 'Home',
    label_Lainnya: 'Other',
    namaPengirim: 'Sender Name',
    namaPlaceholder: "Sender's name at this address",
    hpPengirim: 'Sender Phone',
    kota: 'City / District',
    cariKota: 'Search city/district, e.g. Tebet',
    detail: 'Address Details',
    detailPlaceholder: 'Street, house number, neighbourhood, landmark',
    catatan: 'Courier Notes (optional)',
    catatanPlaceholder: 'e.g. Green fence, leave with security, call before arriving',
    catatanNote: 'Further directions for couriers who collect or deliver.',
    ringkasan: 'Summary',
    nama: 'Name',
    alamat: 'Address',
  },
} satisfies TextDictionary;

/** Stored in these words in every language. */
const ADDRESS_LABELS = ['Toko', 'Gudang', 'Rumah', 'Lainnya'];

/** Where the parcels start from, and at last what will be published. */
export function AddressStep({ opening, change: keep }: OpeningStepProps) {
  const t = useT(TEXTS);
  const domain = useShopDomain();
  const [isMapOpen, setMapOpen] = useState(false);
  // What was changed after a failed try is another address.
  const change = (changed: Partial<OpeningDraft>) => keep({ ...changed, addressRef: newClientRef() });
  const { destination, point } = opening;

  const summary = [
    [t('nama'), opening.storeName],
    ['Link', opening.slug && `${opening.slug}.${domain}`],
    ['WhatsApp', opening.whatsappNumber],
    [t('alamat'), destination?.cityName],
  ];

  return (
    <>
      <p className="text-small text-ink-soft">{t('untukOngkir')}</p>
      <FormField label={t('label')}>
        <RadioRow
          options={ADDRESS_LABELS.map((value) => ({ value, label: t(`label_${value}`) }))}
          value={opening.addressLabel}
          onChange={(addressLabel) => change({ addressLabel })}
        />
      </FormField>
      <div className="grid gap-5 md:grid-cols-2">
        <TextField
          label={t('namaPengirim')}
          name="senderName"
          required
          value={opening.senderName}
          onChange={(senderName) => change({ senderName })}
          placeholder={t('namaPlaceholder')}
        />
        <FormField label={t('hpPengirim')} name="senderPhone" required>
          <PhoneInput value={opening.senderPhone} onChange={(senderPhone) => change({ senderPhone })} />
        </FormField>
      </div>
      <FormField label={t('kota')} name="destination" required>
        <DestinationSearchField
          value={destination && { ...destination, id: String(destination.id) }}
          onSelect={(chosen) => {
            change({ destination: chosen });
            if (chosen && !point) setMapOpen(true);
          }}
          placeholder={t('cariKota')}
        />
        {destination && (
          <p className="mt-1.5 text-small font-medium text-success">
            ✓ {destination.cityName}, {destination.provinceName} {destination.zipCode}
          </p>
        )}
      </FormField>
      <OriginPointPicker
        isOpen={isMapOpen}
        onOpen={setMapOpen}
        point={point}
        area={destination?.label}
        onPick={(picked) => change({ point: picked })}
      />
      <TextField
        label={t('detail')}
        name="fullAddress"
        required
        rows={2}
        value={opening.fullAddress}
        onChange={(fullAddress) => change({ fullAddress })}
        placeholder={t('detailPlaceholder')}
      />
      <TextField
        label={t('catatan')}
        rows={2}
        value={opening.courierNotes}
        onChange={(courierNotes) => change({ courierNotes })}
        placeholder={t('catatanPlaceholder')}
        note={t('catatanNote')}
      />
      <section className="rounded-control bg-surface-muted p-4">
        <h3 className="text-body font-semibold">{t('ringkasan')}</h3>
        <dl className="mt-2 grid grid-cols-[auto_1fr] gap-x-4 gap-y-1 text-small">
          {summary.map(([caption, value]) => (
            <div key={caption} className="contents">
              <dt className="text-ink-soft">{caption}</dt>
              <dd className="min-w-0 text-right font-medium break-words">{value || '–'}</dd>
            </div>
          ))}
        </dl>
      </section>
    </>
  );
}
