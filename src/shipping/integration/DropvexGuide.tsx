import { Link } from 'react-router';
import { dropvexPage, WAYBILL_PLAN } from '#shipping/dropvex.ts';
import { buttonClass } from '#ui/buttonClass.ts';
import { FeatureCards } from '#ui/FeatureCards.tsx';

const FEATURES = [
  {
    icon: 'solar:calculator-linear',
    title: 'Cek ongkir real-time',
    description: 'Bandingkan tarif banyak kurir sekaligus saat pelanggan checkout.',
  },
  {
    icon: 'solar:document-text-linear',
    title: 'Buat resi & AWB otomatis',
    description: 'Nomor resi terbit saat pesanan diproses, tanpa input manual.',
  },
  {
    icon: 'solar:calendar-linear',
    title: 'Jadwalkan pickup',
    description: 'Kurir menjemput paket ke lokasi toko sesuai jadwal.',
  },
  {
    icon: 'solar:routing-linear',
    title: 'Lacak kiriman',
    description: 'Status perjalanan paket tampil otomatis untuk Anda & pelanggan.',
  },
  {
    icon: 'solar:tag-price-linear',
    title: 'Ongkir at-cost',
    description: 'Tarif kurir diteruskan apa adanya, tanpa markup tersembunyi.',
  },
  {
    icon: 'solar:wallet-linear',
    title: 'Akun & tagihan sendiri',
    description: 'Pakai saldo Dropvex atas nama toko Anda, terpisah dari toko lain.',
  },
  {
    icon: 'solar:map-point-linear',
    title: 'Peta & jarak (Maps)',
    description:
      'Koneksi yang sama juga menenagai “Kurir Per Jarak” toko: hitung jarak, cari alamat & pin peta tanpa biaya Google Maps.',
  },
];

const STEPS: { title: string; description: string; link?: { label: string; href: string } }[] = [
  {
    title: 'Klik “Aktifkan Pengiriman Dropvex”',
    description:
      'Akun Dropvex toko + API key dibuatkan otomatis dan tersimpan aman di sisi kami. Cek ongkir & peta langsung jalan. (Sudah punya akun sendiri? Pilih “Hubungkan manual”.)',
  },
  {
    title: 'Aktifkan kurir & atur titik asal',
    description:
      'Nyalakan ekspedisi yang ingin dipakai (JNE, J&T, SiCepat, dll) dan isi alamat asal toko untuk menghitung ongkir & menjemput paket. Semua di menu Pengiriman.',
    link: { label: 'Buka Pengiriman', href: '/expeditions' },
  },
  {
    title: 'Proses pesanan',
    description: 'Saat pesanan online masuk, cek ongkir & buat resi otomatis, lalu jadwalkan pickup.',
    link: { label: 'Buka Transaksi Online', href: '/online-orders' },
  },
  {
    title: 'Buat resi (opsional)',
    description: `Membuat resi/AWB butuh paket ${WAYBILL_PLAN}. Upgrade kapan saja lewat “Kelola koneksi”; cek ongkir & peta tetap gratis.`,
  },
];

/** What the service does for a store, and the way there. */
export function DropvexGuide() {
  const pages = [
    { label: 'Buka Dropvex →', address: dropvexPage('/') },
    { label: 'Dokumentasi API', address: dropvexPage('/docs') },
  ].filter((page) => page.address);
  return (
    <>
      <FeatureCards features={FEATURES} className="sm:grid-cols-2 lg:grid-cols-3" />
      <section>
        <h2 className="text-title">Cara mengaktifkan</h2>
        <ol className="mt-3 flex flex-col gap-4">
          {STEPS.map(({ title, description, link }, at) => (
            <li key={title} className="flex gap-3">
              <span className="numeric flex size-7 shrink-0 items-center justify-center rounded-full bg-accent-soft text-small font-bold text-accent">
                {at + 1}
              </span>
              <div className="min-w-0">
                <h3 className="text-body font-semibold">{title}</h3>
                <p className="text-body text-ink-soft">{description}</p>
                {link && (
                  <Link to={link.href} className="flex h-11 w-fit items-center font-semibold text-accent">
                    {link.label} →
                  </Link>
                )}
              </div>
            </li>
          ))}
        </ol>
      </section>
      <footer className="flex flex-col gap-4">
        {pages.length > 0 && (
          <div className="flex flex-wrap gap-3">
            {pages.map(({ label, address }) => (
              <a
                key={label}
                href={address}
                target="_blank"
                rel="noopener noreferrer"
                className={buttonClass('secondary')}
              >
                {label}
              </a>
            ))}
          </div>
        )}
        <p className="text-small text-ink-soft">
          Ongkir diteruskan at-cost; biaya hanya langganan penggunaan gateway. Status diperiksa langsung ke
          akun Dropvex yang tersambung. Aktivasi otomatis membuat akun atas nama email admin toko Anda.
        </p>
      </footer>
    </>
  );
}
