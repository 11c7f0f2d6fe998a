import type { TextDictionary } from '#core/lang.tsx';

export const HELP_TEXTS = {
  id: {
    title: 'Bantuan & Panduan Penggunaan',
    subtitle: 'Cara pakai tiap fitur di aplikasi ini. Dari kasir sampai laporan keuangan.',
    searchPlaceholder: 'Cari fitur, misalnya "void", "stock opname", "QRIS"…',
    langkah: 'Langkah',
    detailPenting: 'Detail penting',
    peringatan: 'Peringatan',
    tips: 'Tips & Catatan',
    bukaHalaman: 'Buka halaman',
    hasilUntuk: '{n} hasil untuk "{q}"',
    tidakAdaHasil: 'Tidak ada topik yang cocok. Coba kata kunci lain.',
    daftarIsi: 'Daftar Isi',
    topikCount: '{n} topik',
    bukuBanner: 'Buka Buku Panduan lengkap (semua fitur, disusun per Bagian)',
  },
  en: {
    title: 'Help & User Guide',
    subtitle: 'How to use every feature in this app. From the cashier screen to financial reports.',
    searchPlaceholder: 'Search a feature, e.g. "void", "stock opname", "QRIS"…',
    langkah: 'Steps',
    detailPenting: 'Important details',
    peringatan: 'Warning',
    tips: 'Tips & Notes',
    bukaHalaman: 'Open page',
    hasilUntuk: '{n} results for "{q}"',
    tidakAdaHasil: 'No matching topic. Try a different keyword.',
    daftarIsi: 'Contents',
    topikCount: '{n} topics',
    bukuBanner: 'Open the full user manual (every feature, organized by chapter)',
  },
} satisfies TextDictionary;
