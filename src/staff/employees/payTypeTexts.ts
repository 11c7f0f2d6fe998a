import type { TextDictionary } from '#core/lang.tsx';

/** The ways to pay somebody, as a list names them. */
export const PAY_TYPE_TEXTS = {
  id: { daily: 'Harian', fixed: 'Tetap', revenue_share: 'Bagi Hasil' },
  en: { daily: 'Daily', fixed: 'Fixed', revenue_share: 'Revenue Share' },
} satisfies TextDictionary;
