import type { ReactNode } from 'react';
import { Badge } from '#ui/Badge.tsx';
import { Icon } from '#ui/Icon.tsx';

interface Moment {
  title: string;
  text: string;
  picture: ReactNode;
}

const row = 'flex items-center justify-between gap-3 py-2.5';

const MOMENTS: Moment[] = [
  {
    title: 'Sinyal hilang, jualan tetap jalan',
    text: 'Penjualan disimpan di HP, lalu terkirim sendiri begitu ada jaringan.',
    picture: (
      <>
        <p className={row}>
          <span className="flex items-center gap-2 font-semibold">
            <Icon name="solar:cloud-cross-linear" className="text-warning" />
            Sedang offline
          </span>
          <Badge variant="warning" label="3 menunggu" />
        </p>
        <p className={row}>
          <span className="text-ink-soft">Penjualan terakhir</span>
          <b className="numeric">Rp23.000</b>
        </p>
      </>
    ),
  },
  {
    title: 'Yang berutang tidak terlupa',
    text: 'Beli dulu bayar nanti tercatat per orang, berikut cicilannya.',
    picture: (
      <>
        <p className={row}>
          <span>
            <b className="block font-semibold">Bu Rina</b>
            <span className="text-small text-ink-soft">Sudah bayar Rp50.000</span>
          </span>
          <b className="numeric text-warning">Sisa Rp45.000</b>
        </p>
        <p className={row}>
          <b className="font-semibold">Pak Joko</b>
          <Badge variant="success" label="Lunas" />
        </p>
      </>
    ),
  },
  {
    title: 'Barang hampir habis langsung kelihatan',
    text: 'Stok berkurang setiap kali terjual dan bertambah setiap kali belanja.',
    picture: (
      <>
        <p className={row}>
          Minyak Goreng 2 L<b className="numeric text-warning">Sisa 4</b>
        </p>
        <p className={row}>
          Gas 3 kg<b className="text-danger">Habis</b>
        </p>
      </>
    ),
  },
  {
    title: 'Tutup toko, uang di laci cocok',
    text: 'Hitung isi laci, dan aplikasi menunjukkan kalau ada yang kurang.',
    picture: (
      <>
        <p className={row}>
          <span className="text-ink-soft">Seharusnya di laci</span>
          <b className="numeric">Rp845.000</b>
        </p>
        <p className={row}>
          <span className="text-ink-soft">Selisih</span>
          <b className="numeric text-success">Rp0</b>
        </p>
      </>
    ),
  },
];

/** What a shop owner worries about on any day, each with the piece of the app that answers it. */
export function ShopDay() {
  return (
    <section className="mx-auto max-w-280 px-4 py-16 md:px-6">
      <h2 className="max-w-xl text-hero text-balance">
        Yang biasanya di buku tulis, sekarang tercatat sendiri
      </h2>
      <ul className="mt-8 grid gap-10 md:grid-cols-2">
        {MOMENTS.map(({ title, text, picture }) => (
          <li key={title} className="flex flex-col">
            <h3 className="text-section">{title}</h3>
            <p className="mt-1 mb-4 text-ink-soft">{text}</p>
            <div
              aria-hidden
              className="mt-auto divide-y divide-line rounded-card border border-line bg-surface px-4 py-1 shadow-card"
            >
              {picture}
            </div>
          </li>
        ))}
      </ul>
    </section>
  );
}
