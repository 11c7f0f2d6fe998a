/** A product to try the shop with. Its picture is drawn from a sign. */
export interface SampleProduct {
  name: string;
  price: number;
  costPrice: number;
  description: string;
  sign: string;
}

type Entry = [name: string, price: number, sign: string];

const SAMPLE_ELECTRONICS: Entry[] = [
  ['Selaras A1 64 GB', 1_299_000, '📱'],
  ['Selaras A3 128 GB', 1_799_000, '📱'],
  ['Selaras A5 128 GB', 2_399_000, '📱'],
  ['Selaras Note 8 256 GB', 3_299_000, '📱'],
  ['Selaras Pro 256 GB', 4_499_000, '📱'],
  ['Selaras Pro Max 512 GB', 5_799_000, '📱'],
  ['Selaras Tab 8', 1_999_000, '💻'],
  ['Selaras Tab 11', 3_499_000, '💻'],
  ['Selaras Buds Lite', 199_000, '🎧'],
  ['Selaras Buds 2', 349_000, '🎧'],
  ['Selaras Buds Pro', 699_000, '🎧'],
  ['Selaras Band 4', 299_000, '⌚'],
  ['Selaras Watch Lite', 599_000, '⌚'],
  ['Selaras Watch 2', 1_299_000, '⌚'],
  ['Selaras Charger 18 W', 99_000, '🔌'],
  ['Selaras Charger 33 W', 149_000, '🔌'],
  ['Selaras Charger 67 W', 249_000, '🔌'],
  ['Selaras Kabel USB-C 1 m', 89_000, '🔌'],
  ['Selaras Power Bank 10.000 mAh', 199_000, '🔋'],
  ['Selaras Power Bank 20.000 mAh', 329_000, '🔋'],
];

const SAMPLE_MODEST_WEAR: Entry[] = [
  ['Nisrina Ciput Kaos', 8_000, '🧢'],
  ['Nisrina Ciput Rajut', 12_500, '🧢'],
  ['Nisrina Ciput Ninja', 15_000, '🧢'],
  ['Nisrina Hijab Segi Empat Voal', 25_000, '🧕'],
  ['Nisrina Hijab Segi Empat Motif', 32_500, '🧕'],
  ['Nisrina Hijab Instan Jersey', 35_000, '🧕'],
  ['Nisrina Hijab Instan Anak', 22_500, '🧕'],
  ['Nisrina Hijab Sport', 29_000, '🧕'],
  ['Nisrina Bergo Harian', 27_500, '🧕'],
  ['Nisrina Pashmina Ceruty', 30_000, '🧣'],
  ['Nisrina Pashmina Plisket', 37_500, '🧣'],
  ['Nisrina Pashmina Silk', 45_000, '🧣'],
  ['Nisrina Pashmina Kaos', 33_000, '🧣'],
  ['Nisrina Blouse Katun', 79_000, '👚'],
  ['Nisrina Blouse Linen', 92_500, '👚'],
  ['Nisrina Tunik Polos', 85_000, '👚'],
  ['Nisrina Tunik Motif', 98_000, '👚'],
  ['Nisrina Gamis Harian', 112_500, '👗'],
  ['Nisrina Gamis Katun', 125_000, '👗'],
  ['Nisrina Gamis Pesta', 132_500, '👗'],
];

const SAMPLE_FOOD: [...Entry, description: string][] = [
  ['Nasi Goreng', 15_000, '🍛', 'Nasi goreng kampung dengan telur, acar dan kerupuk.'],
  ['Nasi Goreng Spesial', 20_000, '🍛', 'Nasi goreng dengan ayam suwir, bakso dan telur mata sapi.'],
  ['Nasi Ayam Geprek', 18_000, '🍗', 'Ayam goreng tepung dengan sambal bawang, lengkap dengan nasi.'],
  ['Nasi Rendang', 25_000, '🍛', 'Daging sapi dimasak lama dengan santan dan rempah.'],
  ['Mie Goreng', 14_000, '🍜', 'Mie goreng jawa dengan sayur dan telur.'],
  ['Mie Ayam', 13_000, '🍜', 'Mie kenyal dengan ayam kecap, sawi dan pangsit.'],
  ['Bakso Urat', 16_000, '🍲', 'Bakso urat dengan kuah kaldu sapi, mie dan bihun.'],
  ['Soto Ayam', 15_000, '🍲', 'Soto bening dengan ayam suwir, bihun dan perasan jeruk nipis.'],
  ['Gado-Gado', 14_000, '🥗', 'Sayur rebus, tahu dan tempe dengan bumbu kacang.'],
  ['Sate Ayam', 20_000, '🍢', 'Sepuluh tusuk sate ayam dengan bumbu kacang dan lontong.'],
  ['Tahu Isi', 5_000, '🧆', 'Dua tahu goreng isi sayur, dengan cabai rawit.'],
  ['Bakwan Sayur', 5_000, '🧆', 'Dua bakwan sayur yang renyah di pinggirnya.'],
  ['Pisang Goreng', 6_000, '🍌', 'Tiga pisang kepok goreng, manis dan hangat.'],
  ['Tempe Mendoan', 6_000, '🧆', 'Tempe tipis berbalut tepung, digoreng setengah matang.'],
  ['Es Teh Manis', 5_000, '🧋', 'Teh melati dingin dengan gula asli.'],
  ['Es Jeruk', 7_000, '🍊', 'Perasan jeruk segar dengan es batu.'],
  ['Kopi Hitam', 6_000, '☕', 'Kopi tubruk yang diseduh saat dipesan.'],
  ['Kopi Susu Gula Aren', 15_000, '☕', 'Kopi, susu segar dan gula aren, disajikan dingin.'],
  ['Jus Alpukat', 12_000, '🥑', 'Alpukat mentega dengan susu cokelat.'],
  ['Es Campur', 13_000, '🍧', 'Buah, cincau dan kolang-kaling dengan sirup merah.'],
];

export type SampleSet = 'elektronik' | 'gamis' | 'makanan';

export const SAMPLE_PRODUCTS: Record<SampleSet, SampleProduct[]> = {
  elektronik: SAMPLE_ELECTRONICS.map(([name, price, sign]) => ({
    name,
    price,
    costPrice: price * 0.75 + 50,
    description: `${name}. Produk Selaras dengan garansi resmi.`,
    sign,
  })),
  gamis: SAMPLE_MODEST_WEAR.map(([name, price, sign]) => ({
    name,
    price,
    costPrice: price * 0.75,
    description: `${name}. Nyaman dan tetap gaya untuk dipakai setiap hari.`,
    sign,
  })),
  makanan: SAMPLE_FOOD.map(([name, price, sign, description]) => ({
    name,
    price,
    costPrice: price * 0.5,
    description,
    sign,
  })),
};
