import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { KasEntryList } from '#finance/kas/KasEntryList.tsx';
import { useKasMasuk } from '#finance/kas/useKasTransactions.ts';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    judul: 'Pemasukan',
    tambahPanjang: 'Tambah Pemasukan',
    tambahPendek: 'Tambah',
    totalPemasukan: 'Total Pemasukan',
    belumAdaPemasukan: 'Belum ada pemasukan',
    tambahkanPertama: 'Tambahkan pemasukan pertama Anda',
  },
  en: {
    judul: 'Cash In',
    tambahPanjang: 'Add Cash In',
    tambahPendek: 'Add',
    totalPemasukan: 'Total Cash In',
    belumAdaPemasukan: 'No cash in yet',
    tambahkanPertama: 'Add your first cash in entry',
  },
} satisfies TextDictionary;

const KasEntryForm = lazyPart(async () => (await import('#finance/kas/KasEntryForm.tsx')).KasEntryForm);

export default function CashInPage() {
  const t = useT(TEXTS);
  const { create, ...movements } = useKasMasuk();
  const [isAdding, setAdding] = useState(false);

  return (
    <>
      <KasEntryList
        {...movements}
        type="masuk"
        title={t('judul')}
        totalLabel={t('totalPemasukan')}
        empty={{ title: t('belumAdaPemasukan'), description: t('tambahkanPertama') }}
        add={{ label: t('tambahPanjang'), shortLabel: t('tambahPendek'), onClick: () => setAdding(true) }}
      />
      <KasEntryForm
        type="masuk"
        isOpen={isAdding}
        category="Penjualan"
        onSave={create.mutateAsync}
        onClose={() => setAdding(false)}
      />
    </>
  );
}
