import type { HelpCategory } from '#site/help/help.ts';
import { menu } from '#site/help/menu.ts';

export const pelanggan: HelpCategory = {
  id: 'pelanggan',
  title: 'Pelanggan (CRM)',
  icon: 'solar:users-group-rounded-bold-duotone',
  topics: [
    {
      id: 'data-pelanggan',
      title: 'Menyimpan data pelanggan',
      route: '/customers',
      summary:
        'Kenali pelanggan Anda: siapa yang sering belanja, berapa totalnya, dan siapa yang masih berhutang.',
      steps: [
        `Buka menu ${menu('customers')}, lalu ketuk *Tambah Pelanggan* (di HP: tombol + di kanan bawah).`,
        'Isi *Nama* dan *No. Telepon*, lalu ketuk *Simpan*.',
        'Untuk mengubahnya, ketuk pelanggan itu. Di HP, pilih lagi *Edit pelanggan*.',
        'Pilih namanya di kasir setiap ia belanja, supaya belanjanya terhitung.',
      ],
      details: [`Hutangnya dibayar di menu ${menu('hutang-piutang')}.`],
      caution: ['Pelanggan yang dihapus tidak bisa dikembalikan.'],
      tips: ['Pelanggan baru juga bisa ditambah langsung dari layar kasir.'],
    },
    {
      id: 'level-pelanggan',
      title: 'Memberi harga khusus untuk pelanggan setia',
      route: '/customer-levels',
      summary: 'Kelompokkan pelanggan, misalnya Member dan Gold, lalu beri mereka harga yang lebih murah.',
      steps: [
        `Buka menu ${menu('customer-levels')}, lalu ketuk *Tambah Level* (di HP: tombol + di kanan bawah).`,
        'Isi *Nama Level*.',
        'Nyalakan *Auto Upgrade* kalau pelanggan boleh naik sendiri, lalu isi batas belanjanya di *Min. Total Belanja (Rp)*.',
        'Nyalakan *Harga Member Otomatis dari Margin* supaya harganya dihitung sendiri, lalu isi *Potongan dari Margin (%)*. Misalnya 30 berarti pelanggan mendapat 30% dari untung Anda.',
        'Ketuk *Simpan*.',
      ],
      details: [
        'Harga untuk satu barang tertentu diisi di data barang itu, di *Harga Pelanggan*.',
        'Level bisa juga dipilih sendiri di data pelanggan.',
      ],
    },
  ],
};
