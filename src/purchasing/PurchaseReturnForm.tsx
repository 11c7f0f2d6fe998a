import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { formatNumber, formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { toNumber } from '#core/money.ts';
import { PayingAccountField } from '#finance/PayingAccountField.tsx';
import { usePayingAccount } from '#finance/usePayingAccount.ts';
import { type PurchaseOrder, purchaseOrdersApi } from '#purchasing/purchaseOrders.ts';
import {
  debtProblem,
  formatReturned,
  hasOpenDebt,
  PURCHASE_RETURNS_KEY,
  purchaseReturnsApi,
  returnTotals,
  type Settlement,
} from '#purchasing/purchaseReturns.ts';
import { useCreatePurchaseReturn } from '#purchasing/usePurchaseReturns.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { ChoiceCards } from '#ui/fields/ChoiceCards.tsx';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { TextField } from '#ui/fields/TextField.tsx';
import { TickLines } from '#ui/fields/TickLines.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { RecordSearch } from '#ui/lists/RecordSearch.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    judul: 'Buat Retur Pembelian',
    buatRetur: 'Buat Retur ({count} item)',
    cariPO: 'Cari Pembelian',
    cariPOPlaceholder: 'Ketik kode PO atau nama supplier (min. 3 karakter)…',
    tidakAdaPO: 'Tidak ada pembelian diterima yang ditemukan',
    pilihItem: 'Pilih Item yang Diretur',
    gagalMemuat: 'Gagal memuat pembelian',
    tidakAdaItem: 'Tidak ada item yang bisa diretur dari pembelian ini',
    sisaMax: 'sisa {max}',
    sudahDiretur: 'sudah diretur semua',
    alasanRetur: 'Alasan Retur',
    alasanPlaceholder: 'cth. Barang rusak, salah kirim…',
    penyelesaian: 'Penyelesaian',
    potongHutang: 'Potong hutang',
    uangKembali: 'Uang kembali',
    uangKembaliKeterangan: 'Supplier mengembalikan uang ke akun kas.',
    tukarBarang: 'Tukar barang',
    noHutang:
      'Pembelian ini tidak punya hutang ke supplier (tunai, atau hutangnya sudah berubah keterangannya).',
    hutangLunas: 'Hutang pembelian ini sudah lunas.',
    hutangKurang: 'Sisa hutang ({remaining}) lebih kecil dari total retur ({total}).',
    hutangSisa: 'Sisa hutang pembelian ini {remaining}.',
    belumAdaKas: 'Belum ada akun kas aktif. Tambahkan dulu di menu Kas.',
    kasBelumDimuat: 'Akun kas belum dimuat. Coba lagi sebentar.',
    tukarKeterangan: 'Barang pengganti dicatat sebagai pembelian baru saat diterima.',
    kasAdaHutang:
      'Pembelian ini masih punya hutang (sisa {remaining}). Pertimbangkan "Potong hutang" agar hutang ikut berkurang.',
    subtotal: 'Subtotal',
    pajak: 'Pajak (prorata)',
    total: 'Total',
  },
  en: {
    judul: 'Create Purchase Return',
    buatRetur: 'Create Return ({count} items)',
    cariPO: 'Search Purchase',
    cariPOPlaceholder: 'Type PO code or supplier name (min. 3 chars)…',
    tidakAdaPO: 'No received purchases found',
    pilihItem: 'Select Items to Return',
    gagalMemuat: 'Failed to load purchase',
    tidakAdaItem: 'No returnable items in this purchase',
    sisaMax: 'remaining {max}',
    sudahDiretur: 'fully returned',
    alasanRetur: 'Return Reason',
    alasanPlaceholder: 'e.g. Damaged goods, wrong item…',
    penyelesaian: 'Settlement',
    potongHutang: 'Deduct debt',
    uangKembali: 'Cash refund',
    uangKembaliKeterangan: 'The supplier pays the money back into a cash account.',
    tukarBarang: 'Exchange goods',
    noHutang:
      'This purchase has no debt to the supplier (cash purchase, or the debt description has changed).',
    hutangLunas: "This purchase's debt is already paid off.",
    hutangKurang: 'Remaining debt ({remaining}) is less than the return total ({total}).',
    hutangSisa: '{remaining} of this purchase is still owed.',
    belumAdaKas: 'No active cash account yet. Add one in the Cash menu first.',
    kasBelumDimuat: 'The cash accounts are still loading. Try again in a moment.',
    tukarKeterangan: 'The replacement item is recorded as a new purchase once received.',
    kasAdaHutang:
      'This purchase still has debt (remaining {remaining}). Consider "Deduct debt" instead so the debt goes down too.',
    pajak: 'Tax (prorated)',
  },
} satisfies TextDictionary;

async function findPurchases(search: string): Promise<PurchaseOrder[]> {
  const { data } = await purchaseOrdersApi.list({ status: 'received', search, limit: 10 });
  return data;
}

/** Sends goods of a received purchase back, and says what becomes of their value. */
export function PurchaseReturnForm({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const create = useCreatePurchaseReturn();
  const [purchase, setPurchase] = useState<PurchaseOrder>();
  const [chosen, setChosen] = useState<Record<string, number>>({});
  const [reason, setReason] = useState('');
  /** None until the user has a wish of their own. */
  const [wanted, setWanted] = useState<Settlement>();
  const account = usePayingAccount(0);
  const purchaseId = purchase?.id ?? '';
  const query = useQuery({
    queryKey: [...PURCHASE_RETURNS_KEY, 'returnable', purchaseId],
    queryFn: () => purchaseReturnsApi.returnable(purchaseId),
    enabled: purchase !== undefined,
    // What went back meanwhile must not be offered again.
    staleTime: 0,
    gcTime: 0,
  });
  const returnable = query.data;
  const items = (returnable?.items ?? []).filter(({ purchaseOrderItemId: id }) => chosen[id]);
  const totals = returnable && returnTotals(returnable, chosen);
  const settlement = wanted ?? (returnable && hasOpenDebt(returnable) ? 'hutang' : 'tukar');
  const debtFault = returnable && totals && debtProblem(returnable, totals.total);
  const remaining = formatRupiah(returnable?.hutang?.remaining ?? 0);

  function linesPart() {
    if (query.isPending) return <LoadingState rows={2} />;
    if (query.isError)
      return (
        <ErrorState
          message={failureText(query.error, t('gagalMemuat'))}
          onRetry={() => void query.refetch()}
        />
      );
    if (query.data.items.length === 0) return <p className="text-body text-ink-soft">{t('tidakAdaItem')}</p>;
    return (
      <TickLines
        lines={query.data.items.map(({ purchaseOrderItemId, name, costPrice, returnableQty: left }) => ({
          id: purchaseOrderItemId,
          name,
          max: left,
          note: `${formatRupiah(costPrice)} · ${left > 0 ? t('sisaMax', { max: formatNumber(left) }) : t('sudahDiretur')}`,
        }))}
        chosen={chosen}
        onChange={setChosen}
      />
    );
  }

  function problem() {
    if (settlement === 'hutang' && debtFault)
      return { field: 'settlement', text: t(debtFault, { remaining, total: formatRupiah(totals!.total) }) };
    if (settlement === 'kas' && !account.account)
      return { field: 'settlement', text: t(account.hasNone ? 'belumAdaKas' : 'kasBelumDimuat') };
    return undefined;
  }

  return (
    <FormDialog
      title={t('judul')}
      size="lg"
      onClose={onClose}
      disabled={items.length === 0}
      saveLabel={items.length > 0 ? t('buatRetur', { count: items.length }) : undefined}
      problem={problem}
      onSave={() =>
        create.mutateAsync({
          purchaseOrderId: purchaseId,
          items: items.map(({ purchaseOrderItemId: id }) => ({ purchaseOrderItemId: id, qty: chosen[id]! })),
          settlement,
          kasId: settlement === 'kas' ? account.account?.id : undefined,
          reason: reason.trim() || undefined,
        })
      }
    >
      <FormField label={t('cariPO')} required>
        <RecordSearch
          placeholder={t('cariPOPlaceholder')}
          queryKey={['purchase-orders-search']}
          find={findPurchases}
          nameOf={({ code }) => code}
          details={({ supplier, total }) => (
            <>
              {formatRupiah(toNumber(total))}
              <span className="block">{supplier?.name || '–'}</span>
            </>
          )}
          nothingFound={t('tidakAdaPO')}
          onChoose={(found) => {
            setPurchase(found);
            setChosen({});
            setWanted(undefined);
          }}
        />
      </FormField>
      {purchase && <FormField label={t('pilihItem')}>{linesPart()}</FormField>}
      {purchase && (
        <TextField
          label={t('alasanRetur')}
          value={reason}
          maxLength={500}
          onChange={setReason}
          placeholder={t('alasanPlaceholder')}
        />
      )}
      {items.length > 0 && totals && (
        <>
          <FormField label={t('penyelesaian')} name="settlement">
            <ChoiceCards
              label={t('penyelesaian')}
              value={settlement}
              onChange={setWanted}
              options={[
                {
                  value: 'hutang',
                  title: t('potongHutang'),
                  sign: 'solar:bill-list-linear',
                  description: t(debtFault ?? 'hutangSisa', { remaining, total: formatRupiah(totals.total) }),
                },
                {
                  value: 'kas',
                  title: t('uangKembali'),
                  sign: 'solar:wallet-money-linear',
                  description: t('uangKembaliKeterangan'),
                },
                {
                  value: 'tukar',
                  title: t('tukarBarang'),
                  sign: 'solar:box-linear',
                  description: t('tukarKeterangan'),
                },
              ]}
            />
          </FormField>
          {settlement === 'kas' && (
            <div>
              <PayingAccountField paying={account} />
              {returnable && hasOpenDebt(returnable) && (
                <FieldNote>
                  <span className="text-warning">{t('kasAdaHutang', { remaining })}</span>
                </FieldNote>
              )}
            </div>
          )}
          <dl className="flex flex-col gap-1 border-t border-line pt-3 text-body">
            {totals.tax > 0 && (
              <>
                <Sum label={t('subtotal')} amount={totals.subtotal} />
                <Sum label={t('pajak')} amount={totals.tax} />
              </>
            )}
            <Sum label={t('total')} amount={totals.total} strong />
          </dl>
        </>
      )}
    </FormDialog>
  );
}

function Sum({ label, amount, strong }: { label: string; amount: number; strong?: boolean }) {
  return (
    <div className={strong ? 'flex justify-between text-section' : 'flex justify-between text-ink-soft'}>
      <dt>{label}</dt>
      <dd className="numeric">{formatReturned(amount)}</dd>
    </div>
  );
}
