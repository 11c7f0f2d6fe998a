import { type TextDictionary, useT } from '#core/lang.tsx';
import { useKas } from '#finance/useKas.ts';
import type { ListFilter } from '#ui/lists/listTypes.ts';

const TEXTS = {
  id: { akunKas: 'Akun Kas', semuaAkunKas: 'Semua Akun Kas' },
  en: { akunKas: 'Cash Account', semuaAkunKas: 'All Cash Accounts' },
} satisfies TextDictionary;

/** The filter of one account, for lists that keep it under "kasId". */
export function useKasFilter(): ListFilter<'kasId'> {
  const t = useT(TEXTS);
  const { accounts } = useKas();
  return {
    key: 'kasId',
    label: t('akunKas'),
    options: [
      { value: '', label: t('semuaAkunKas') },
      ...accounts.map(({ id, name }) => ({ value: id, label: name })),
    ],
  };
}
