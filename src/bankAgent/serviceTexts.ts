import type { TextDictionary } from '#core/lang.tsx';

export const SERVICE_TEXTS = {
  id: {
    tarik_tunai: 'Tarik Tunai',
    transfer_kartu: 'Transfer Kartu',
    transfer_bank: 'Transfer Bank',
    ppob: 'PPOB (Pulsa, Top Up, dll)',
  },
  en: {
    tarik_tunai: 'Cash Withdrawal',
    transfer_kartu: 'Card Transfer',
    transfer_bank: 'Bank Transfer',
    ppob: 'PPOB (Credit, Top Up, etc.)',
  },
} satisfies TextDictionary;
