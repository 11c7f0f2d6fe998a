const GROUPS = [
  [
    'Di kasir',
    'Pindai barcode dengan kamera, struk dari printer Bluetooth, diskon dan voucher, meja, pesanan yang ditahan.',
  ],
  [
    'Barang',
    'Varian dan harga grosir, stock opname, pembelian dari supplier, resep dan bahan baku, impor dari Excel.',
  ],
  ['Uang', 'Kas masuk dan keluar, utang dan piutang, laporan laba rugi, tutup buku tahunan.'],
  ['Karyawan', 'Akses masing-masing, shift, absensi, komisi, dan gaji. Juga untuk beberapa cabang.'],
  ['Jualan online', 'Toko online sendiri, ongkos kirim, kurir toko, dan pembayaran QRIS atau transfer.'],
  ['Layanan tambahan', 'Pulsa dan token listrik, gadai, servis HP, agen bank, dapur program makan.'],
] as const;

/** All else that it does, for those who look for one thing. */
export function MoreWork() {
  return (
    <section className="mx-auto max-w-280 px-4 pb-14 md:px-6">
      <h2 className="text-hero text-balance">Mulai dari kasir, tambah yang lain saat perlu</h2>
      <dl className="mt-8 grid gap-8 md:grid-cols-2 lg:grid-cols-3">
        {GROUPS.map(([name, text]) => (
          <div key={name} className="border-t border-line pt-4">
            <dt className="text-section">{name}</dt>
            <dd className="mt-1 text-ink-soft">{text}</dd>
          </div>
        ))}
      </dl>
    </section>
  );
}
