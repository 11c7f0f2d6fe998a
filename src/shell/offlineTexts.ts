export const OFFLINE_TEXTS = {
  id: {
    bannerText: 'Mode Offline. Fitur terbatas. Transaksi tetap bisa & akan ter-sync saat online.',
    gateHeading: 'Butuh koneksi internet',
    gateBody:
      'Fitur ini hanya tersedia saat online. Sambungkan internet untuk membukanya. Saat offline kamu tetap bisa berjualan (POS), melihat produk, kategori, transaksi, dan saldo kas.',
    gateCta: 'Ke Kasir (POS)',
  },
  en: {
    bannerText: 'Offline Mode. Limited features. Transactions still work & will sync when online.',
    gateHeading: 'Internet connection required',
    gateBody:
      'This feature is only available online. Connect to the internet to access it. While offline you can still sell (POS), view products, categories, transactions, and cash balance.',
    gateCta: 'Go to Cashier (POS)',
  },
};
