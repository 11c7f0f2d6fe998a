import { useState } from 'react';
import { formatRupiahTight } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { KasEntryList } from '#finance/kas/KasEntryList.tsx';
import { useKasKeluar } from '#finance/kas/useKasTransactions.ts';
import { isManualKasTransaction, type KasTransaction } from '#finance/kasTransactions.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { ask } from '#ui/overlays/ask.ts';

const TEXTS = {
  id: {
    judul: 'Pengeluaran',
    tambahPengeluaran: 'Tambah Pengeluaran',
    tambah: 'Tambah',
    ubahPengeluaran: 'Ubah Pengeluaran',
    hapusJudul: 'Hapus pengeluaran ini?',
    hapusDesc: 'Saldo akun kas akan dikembalikan sebesar {amount}. Tindakan ini tidak bisa dibatalkan.',
    totalPengeluaran: 'Total Pengeluaran',
    belumAdaPengeluaran: 'Belum ada pengeluaran',
    tambahkanPertama: 'Tambahkan pengeluaran pertama Anda',
  },
  en: {
    judul: 'Expenses',
    tambahPengeluaran: 'Add Expense',
    tambah: 'Add',
    ubahPengeluaran: 'Edit Expense',
    hapusJudul: 'Delete this expense?',
    hapusDesc: 'The cash account balance will be restored by {amount}. This cannot be undone.',
    totalPengeluaran: 'Total Expenses',
    belumAdaPengeluaran: 'No expenses yet',
    tambahkanPertama: 'Add your first expense',
  },
} satisfies TextDictionary;

const KasEntryForm = lazyPart(async () => (await import('#finance/kas/KasEntryForm.tsx')).KasEntryForm);

export default function CashOutPage() {
  const t = useT(TEXTS);
  const { list, summary, period, ...writes } = useKasKeluar();
  const [form, setForm] = useState<{ entry?: KasTransaction }>();
  const [category, setCategory] = useState('Operasional');
  const askToRemove = (entry: KasTransaction) =>
    ask({
      title: t('hapusJudul'),
      description: t('hapusDesc', { amount: formatRupiahTight(entry.amount) }),
      run: () =>
        writes.remove.mutate(entry.id, {
          onSuccess: () => setForm((open) => (open?.entry === entry ? undefined : open)),
        }),
    });

  return (
    <>
      <KasEntryList
        list={list}
        summary={summary}
        period={{ ...period, className: 'tone-red' }}
        type="keluar"
        title={t('judul')}
        totalLabel={t('totalPengeluaran')}
        empty={{ title: t('belumAdaPengeluaran'), description: t('tambahkanPertama') }}
        add={{
          label: t('tambahPengeluaran'),
          shortLabel: t('tambah'),
          tone: 'red',
          onClick: () => setForm({}),
        }}
        edit={{ label: t('ubahPengeluaran'), run: (entry) => setForm({ entry }) }}
        isFixed={(entry) => !isManualKasTransaction(entry)}
      />
      {form && (
        <KasEntryForm
          type="keluar"
          category={category}
          onCategory={setCategory}
          entry={form.entry}
          onSave={(entry) => writes.save(entry, form.entry)}
          onRemove={askToRemove}
          isRemoving={writes.remove.isPending}
          onClose={() => setForm(undefined)}
        />
      )}
    </>
  );
}
