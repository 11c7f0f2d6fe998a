import { FeatureCards } from '#ui/FeatureCards.tsx';

interface FeatureSection {
  heading: string;
  lead?: string;
  items: { icon: string; title: string; description: string }[];
}

const AICHAT_FEATURE_SECTIONS: FeatureSection[] = [
  {
    heading: 'Melayani pelanggan',
    lead: 'Bukan sekadar bot balas otomatis. Replyza paham kapan harus mundur dan memanggilmu.',
    items: [
      {
        icon: 'solar:chat-round-dots-linear',
        title: 'Balas 24 jam di semua saluran',
        description: 'WhatsApp, Instagram DM, & Messenger masuk satu inbox, dijawab AI kapan pun.',
      },
      {
        icon: 'solar:hand-shake-linear',
        title: 'Ambil-alih + notifikasi',
        description:
          'Kamu dikabari saat pelanggan minta admin, marah, atau ada calon pembeli panas. Tinggal ambil alih, AI mundur.',
      },
      {
        icon: 'solar:clock-circle-linear',
        title: 'Jam operasional & balasan cepat',
        description: 'Di luar jam kerja AI kirim pesan otomatis; agen punya template siap-kirim.',
      },
    ],
  },
  {
    heading: 'Menaikkan penjualan',
    items: [
      {
        icon: 'solar:cart-large-2-linear',
        title: 'Tangkap pesanan + info bayar',
        description:
          'Pesanan dari chat dirangkum & info/link pembayaran dikirim otomatis saat pelanggan siap beli.',
      },
      {
        icon: 'solar:refresh-circle-linear',
        title: 'Follow-up calon pembeli',
        description: 'Yang menanyakan produk tapi belum lanjut disapa ulang otomatis, biar tidak hilang.',
      },
      {
        icon: 'solar:tag-linear',
        title: 'Label & catatan pelanggan',
        description: 'Tandai VIP, reseller, atau komplain supaya tindak lanjut rapi.',
      },
    ],
  },
  {
    heading: 'Kelola & pantau',
    items: [
      {
        icon: 'solar:lightbulb-linear',
        title: 'Isi "otak" AI dari website',
        description: 'Tempel link website atau katalog, AI menyusun sendiri pengetahuan produk & harga.',
      },
      {
        icon: 'solar:chart-2-linear',
        title: 'Analitik yang berguna',
        description: 'Volume chat, jam sibuk, calon pembeli, dan pertanyaan yang belum terjawab.',
      },
      {
        icon: 'solar:shield-user-linear',
        title: 'Akun toko sendiri',
        description: 'Nomor, agent AI, & tagihan atas nama tokomu, terpisah dari toko lain.',
      },
    ],
  },
];

/** What the service does for a store that has none of it yet. */
export function AiChatFeatures() {
  return AICHAT_FEATURE_SECTIONS.map(({ heading, lead, items }) => (
    <section key={heading}>
      <h2 className="text-title">{heading}</h2>
      {lead && <p className="text-body text-ink-soft">{lead}</p>}
      <FeatureCards features={items} className="mt-3 md:grid-cols-3" />
    </section>
  ));
}
