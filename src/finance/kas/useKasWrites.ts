import { ApiError } from '#core/api.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { KAS_KEY, KAS_TRANSACTIONS_KEY, type KasInput, kasApi, kasSaveErrorMessage } from '#finance/kas.ts';
import { kasTransactionsApi } from '#finance/kasTransactions.ts';
import { onLatest } from '#ui/forms/onLatest.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { useWrite } from '#ui/forms/useWrite.ts';

const TEXTS = {
  id: {
    gagalSimpanAkun: 'Akun kas gagal disimpan. Periksa isian lalu coba lagi.',
    akunDitambahkan: 'Akun kas ditambahkan',
    akunDiperbarui: 'Akun kas diperbarui',
    akunDihapus: 'Akun kas dihapus',
    transferBerhasil: 'Transfer berhasil',
  },
  en: {
    gagalSimpanAkun: 'Could not save the cash account. Check the form and try again.',
    akunDitambahkan: 'Cash account added',
    akunDiperbarui: 'Cash account updated',
    akunDihapus: 'Cash account deleted',
    transferBerhasil: 'Transfer successful',
  },
} satisfies TextDictionary;

/** Adds, changes and removes accounts, and moves money between them. */
export function useKasWrites() {
  const t = useT(TEXTS);
  async function inWords<T>(write: Promise<T>): Promise<T> {
    try {
      return await write;
    } catch (failure) {
      if (!(failure instanceof ApiError)) throw failure;
      throw new Error(kasSaveErrorMessage(failure, t('gagalSimpanAkun')));
    }
  }
  const writes = useRecordWrites({
    key: KAS_KEY,
    create: (account: KasInput) => inWords(kasApi.create(account)),
    update: (id, body) => inWords(kasApi.update(id, body)),
    // A number is one of its bank.
    whole: onLatest(kasApi.get, { together: [['type', 'bankName', 'accountNo']] }),
    // With an account go its movements.
    remove: kasApi.remove,
    alsoChanges: [KAS_TRANSACTIONS_KEY],
    done: { created: t('akunDitambahkan'), updated: t('akunDiperbarui'), removed: t('akunDihapus') },
  });
  const transfer = useWrite(kasTransactionsApi.transfer, KAS_KEY, {
    done: t('transferBerhasil'),
    alsoChanges: [KAS_TRANSACTIONS_KEY],
  });
  return { ...writes, transfer };
}
