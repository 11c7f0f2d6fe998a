import { type TextDictionary, useT } from '#core/lang.tsx';
import type { KasAccount } from '#finance/kas.ts';

const TEXTS = {
  id: { tunai: 'Tunai', bank: 'Bank', ewallet: 'E-Wallet' },
  en: { tunai: 'Cash' },
} satisfies TextDictionary;

export function useKasTypeLabel(): (type: KasAccount['type']) => string {
  return useT(TEXTS);
}
