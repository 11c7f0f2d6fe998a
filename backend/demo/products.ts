import type { Fields } from '../database.ts';
import type { Shape } from './pictures.ts';

/** name, price, cost, stock, shape, colour, accent, extra fields */
type Entry = [string, number, number, number, Shape, string, string, Fields?];

/** A neighbourhood shop's shelves: category, then its sub-category where there is one. */
export const SHELVES: Record<string, Entry[]> = {
  'Minuman/Air & Teh': [
    [
      'Air Mineral 600 ml',
      4000,
      2600,
      96,
      'bottle',
      '#1E88C9',
      '#0D5E96',
      { wholesaleTiers: [{ minQty: 24, price: 3400 }] },
    ],
    ['Air Mineral 1,5 L', 7000, 5000, 48, 'bottle', '#3AA0DB', '#F5A623'],
    ['Air Mineral Gelas 240 ml', 1000, 600, 144, 'cup', '#5BB5E8', '#1E88C9'],
    ['Teh Botol Melati 350 ml', 5000, 3700, 60, 'bottle', '#8A4B1F', '#D9534F'],
    ['Teh Kotak 300 ml', 5500, 4100, 40, 'carton', '#A65E2E', '#F0C75E'],
    ['Air Kelapa Kemasan 330 ml', 8500, 6300, 18, 'can', '#2E9E6B', '#F4F1DE'],
  ],
  'Minuman/Kopi & Susu': [
    [
      'Kopi Hitam Saset',
      2000,
      1350,
      180,
      'sachet',
      '#4A2C1A',
      '#C98B4A',
      { wholesaleTiers: [{ minQty: 10, price: 1750 }] },
    ],
    ['Kopi Susu Saset', 2500, 1700, 150, 'sachet', '#9C6B3F', '#E8C48E'],
    ['Kopi Susu Kaleng 240 ml', 9500, 7400, 24, 'can', '#6B4226', '#E07B39'],
    ['Susu UHT Cokelat 250 ml', 7000, 5400, 36, 'carton', '#7B4B2A', '#F5C26B'],
    ['Susu UHT Stroberi 250 ml', 7000, 5400, 30, 'carton', '#E4577F', '#F7B2C4'],
    ['Susu Kental Manis 370 g', 13500, 11200, 22, 'can', '#2F6DB5', '#F0C75E'],
  ],
  'Minuman/Soda & Energi': [
    ['Soda Jeruk 390 ml', 6500, 4900, 36, 'bottle', '#F28C28', '#2E9E6B'],
    ['Soda Kola 390 ml', 6500, 4900, 42, 'bottle', '#6E1F1F', '#D7263D'],
    ['Minuman Isotonik 500 ml', 7500, 5800, 30, 'bottle', '#2C7BE5', '#8BD3F7'],
    ['Minuman Energi 150 ml', 6000, 4500, 4, 'jar', '#8B5A1F', '#D7263D', { minStock: 6 }],
  ],
  'Makanan/Mi Instan': [
    [
      'Mi Goreng Spesial',
      3500,
      2800,
      200,
      'noodles',
      '#D7263D',
      '#F5A623',
      {
        wholesaleTiers: [
          { minQty: 10, price: 3200 },
          { minQty: 40, price: 3000 },
        ],
        member: 3300,
      },
    ],
    [
      'Mi Kuah Ayam Bawang',
      3300,
      2650,
      160,
      'noodles',
      '#2E9E6B',
      '#F0C75E',
      { wholesaleTiers: [{ minQty: 10, price: 3000 }] },
    ],
    ['Mi Kuah Soto', 3300, 2650, 140, 'noodles', '#E3A21A', '#7A5C00'],
    ['Mi Cup Kari 75 g', 6500, 5100, 36, 'tub', '#E07B39', '#B33A1E'],
    ['Bihun Goreng Instan', 3800, 3000, 48, 'noodles', '#4B7F52', '#E8C48E'],
  ],
  'Makanan/Camilan': [
    [
      'Keripik Kentang Balado 68 g',
      11000,
      8700,
      24,
      'snack',
      '#C62828',
      '#F5A623',
      { discountType: 'pct', discountValue: 10 },
    ],
    ['Keripik Singkong Asin 100 g', 8000, 5800, 30, 'snack', '#E3A21A', '#C9792B'],
    ['Kerupuk Udang 200 g', 12000, 9000, 15, 'snack', '#E8825B', '#F7C59F'],
    ['Kacang Atom 130 g', 9500, 7300, 26, 'snack', '#2E7D5B', '#E8C48E'],
    ['Biskuit Kelapa 300 g', 14500, 11800, 18, 'box', '#D9822B', '#7A4A16'],
    ['Wafer Cokelat 50 g', 3000, 2200, 80, 'box', '#6B3E26', '#C98B4A'],
    ['Cokelat Batang 62 g', 12500, 9900, 20, 'box', '#4A2C1A', '#E0AE3D'],
    ['Permen Jahe (isi 10)', 2500, 1600, 60, 'snack', '#B8651B', '#F0C75E'],
  ],
  'Makanan/Roti & Es': [
    ['Roti Tawar', 15000, 12000, 8, 'bread', '#B9772F', '#8A5420'],
    ['Roti Sobek Cokelat', 11000, 8500, 10, 'bread', '#8A4B2A', '#5E2F17'],
    ['Es Krim Cokelat Stik', 5000, 3600, 40, 'ice', '#C98B4A', '#5A3220'],
    ['Es Lilin Kacang Hijau', 2000, 1100, 35, 'ice', '#8CC084', '#4E8F4A'],
  ],
  'Makanan/Siap Saji': [
    [
      'Nasi Goreng Telur',
      15000,
      8500,
      0,
      'bowl',
      '#D7443E',
      '#C9792B',
      { untracked: true, priceDelivery: 17000 },
    ],
    [
      'Mi Rebus Telur',
      12000,
      6500,
      0,
      'bowl',
      '#2F6DB5',
      '#E3A21A',
      { untracked: true, priceDelivery: 14000 },
    ],
    [
      'Es Teh Manis',
      4000,
      1200,
      0,
      'cup',
      '#B5651D',
      '#E07B39',
      {
        variants: {
          Ukuran: [
            ['Kecil', 4000],
            ['Besar', 6000],
          ],
        },
      },
    ],
    [
      'Kopi Seduh',
      5000,
      1800,
      0,
      'mug',
      '#4A2C1A',
      '#C98B4A',
      {
        variants: {
          Rasa: [
            ['Hitam', 5000],
            ['Susu', 7000],
            ['Jahe', 6500],
          ],
        },
      },
    ],
  ],
  'Sembako/Beras & Tepung': [
    [
      'Beras Pulen 5 kg',
      74500,
      68500,
      20,
      'sack',
      '#D8C7A0',
      '#3E7C4F',
      { wholesaleTiers: [{ minQty: 5, price: 73000 }], member: 73500 },
    ],
    ['Beras Medium 1 kg', 13500, 12200, 45, 'sack', '#CDBE95', '#C9792B'],
    ['Tepung Terigu 1 kg', 12500, 10800, 28, 'sack', '#7FB2D9', '#2F6DB5'],
    ['Gula Pasir 1 kg', 17500, 15900, 32, 'sack', '#E8E3D3', '#D7443E'],
  ],
  'Sembako/Telur & Minyak': [
    ['Telur Ayam 1 kg', 29000, 26500, 25, 'eggs', '#D9A06B', '#8C9BB0'],
    ['Telur Ayam (butir)', 2000, 1650, 120, 'eggs', '#E0AE80', '#B8C4A0'],
    ['Minyak Goreng 1 L', 18500, 16800, 36, 'bottle', '#F0B429', '#2E9E6B'],
    ['Minyak Goreng 2 L', 36500, 33500, 3, 'bottle', '#E9A820', '#D7443E', { minStock: 5 }],
  ],
  'Sembako/Bumbu': [
    ['Kecap Manis 275 ml', 12500, 10200, 24, 'bottle', '#3B1F14', '#D7263D'],
    ['Sambal Botol 135 ml', 9000, 7100, 26, 'jar', '#D7263D', '#2E9E6B'],
    ['Garam Halus 250 g', 3500, 2300, 40, 'packet', '#4A90C4', '#1F5E8C'],
    ['Kaldu Bubuk Ayam 8 g', 1000, 650, 150, 'packet', '#E3A21A', '#C62828'],
    ['Bawang Merah 250 g', 11000, 8500, 14, 'onion', '#A5395B', '#7A2440'],
  ],
  'Rumah Tangga/Kebersihan': [
    ['Sabun Mandi Batang 85 g', 4500, 3400, 48, 'soap', '#4FB3A5', '#1F7A6E'],
    ['Sampo Saset 10 ml', 1000, 650, 200, 'packet', '#5B5FC7', '#2D2F8F'],
    ['Pasta Gigi 120 g', 12000, 9600, 22, 'tube', '#E4E9F2', '#D7263D'],
    ['Deterjen Bubuk 800 g', 19500, 16900, 16, 'packet', '#2F6DB5', '#F5A623'],
    ['Sabun Cuci Piring 750 ml', 14500, 12000, 20, 'pump', '#7CB342', '#F0C75E'],
    ['Tisu Wajah 250 lembar', 13500, 10800, 18, 'tissue', '#F2A7B8', '#E4577F'],
  ],
  'Rumah Tangga/Dapur': [
    ['Gas Isi Ulang 3 kg', 22000, 19500, 12, 'gas', '#6FAF3D', '#E07B39'],
    ['Air Galon Isi Ulang', 6000, 3500, 20, 'jar', '#67B7E1', '#1E6FA8'],
  ],
  Pulsa: [
    ['Kartu Perdana 5 GB', 25000, 21000, 10, 'phone', '#D7263D', '#F5A623'],
    ['Voucher Data 3 GB', 18000, 15500, 15, 'phone', '#3D5AFE', '#8BD3F7'],
  ],
};

/** category, operator, name, nominal, the store's cost, its margin */
export const DIGITAL: [string, string, string, number | null, number, number][] = [
  ['PULSA', 'Telkomsel', 'Pulsa Telkomsel 5.000', 5000, 5400, 1600],
  ['PULSA', 'Telkomsel', 'Pulsa Telkomsel 10.000', 10000, 10350, 1650],
  ['PULSA', 'Telkomsel', 'Pulsa Telkomsel 25.000', 25000, 25100, 1900],
  ['PULSA', 'Indosat', 'Pulsa Indosat 10.000', 10000, 10700, 1300],
  ['PULSA', 'XL', 'Pulsa XL 10.000', 10000, 10800, 1200],
  ['PULSA', 'Tri', 'Pulsa Tri 10.000', 10000, 10400, 1600],
  ['PAKET DATA', 'Telkomsel', 'Data Telkomsel 3 GB 30 hari', null, 27500, 2500],
  ['PAKET DATA', 'Indosat', 'Data Indosat 5 GB 30 hari', null, 29000, 3000],
  ['PLN', 'PLN', 'Token PLN 20.000', 20000, 20250, 2250],
  ['PLN', 'PLN', 'Token PLN 50.000', 50000, 50250, 2250],
  ['PLN', 'PLN', 'Token PLN 100.000', 100000, 100250, 2250],
  ['TOPUP', 'GoPay', 'GoPay 50.000', 50000, 50700, 1800],
  ['TOPUP', 'DANA', 'DANA 50.000', 50000, 50400, 2100],
  ['EMONEY', 'Kartu E-Money', 'Isi Kartu E-Money 50.000', 50000, 51000, 1500],
];
