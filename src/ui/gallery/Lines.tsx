import { useState } from 'react';
import { type LineItem, LineItems } from '#ui/forms/LineItems.tsx';

const GOODS: LineItem[] = [
  { id: '1', name: 'Beras Pulen 5 kg', note: 'BRS-5', qty: 4, price: 68_000 },
  { id: '2', name: 'Minyak Goreng Kemasan Ekonomis Dua Liter', note: 'MNY-2', qty: 12, price: 34_500 },
];
const INGREDIENTS: LineItem[] = [{ id: '1', name: 'Biji kopi', qty: 0.018, unit: 'kg' }];

export default function Lines() {
  const [goods, setGoods] = useState(GOODS);
  const [ingredients, setIngredients] = useState(INGREDIENTS);
  return (
    <div className="flex flex-col gap-10">
      <LineItems
        lines={goods}
        onChange={setGoods}
        onPick={() => setGoods([...goods, { ...GOODS[0]!, id: String(Date.now()) }])}
        itemLabel="Produk"
        pickLabel="Tambah Item"
        emptyHint="Barang yang dibeli dari supplier"
        priceLabel="Harga Beli"
        canReplace
      />
      <LineItems
        lines={ingredients}
        onChange={setIngredients}
        onPick={() => setIngredients(INGREDIENTS)}
        itemLabel="Bahan Baku"
        pickLabel="Tambah Bahan"
        emptyHint="Bahan yang habis untuk satu porsi"
        unitLabel="Satuan"
        decimals
      />
    </div>
  );
}
