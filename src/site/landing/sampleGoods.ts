const food = (name: string, price: string) => ({
  name,
  price,
  image: `/dummy-products/makanan/${name.toLowerCase().replaceAll(' ', '-')}.jpg`,
});

/** What the food stall of the pictures sells most. */
export const BEST_SELLERS = [
  food('Nasi Goreng', 'Rp15.000'),
  food('Sate Ayam', 'Rp20.000'),
  food('Ayam Geprek', 'Rp15.000'),
  food('Es Teh Manis', 'Rp5.000'),
  food('Kopi Susu', 'Rp8.000'),
];
