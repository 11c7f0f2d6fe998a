import { type TextDictionary, useLang, useT } from '#core/lang.tsx';

const TEXTS = {
  id: {
    tambah: 'Tambah {Noun}',
    tambahSingkat: 'Tambah',
    edit: 'Edit {noun}',
    cari: 'Cari nama {noun}…',
    belumAda: 'Belum ada {noun}',
    mulai: 'Mulai dengan menambah {noun} pertama',
    hapus: 'Hapus {Noun}',
    yakinHapus: 'Yakin ingin menghapus {noun} "{name}"?',
  },
  en: {
    tambah: 'Add {Noun}',
    tambahSingkat: 'Add',
    cari: 'Search {noun} name…',
    belumAda: 'No {nouns} yet',
    mulai: 'Start by adding your first {noun}',
    hapus: 'Delete {Noun}',
    yakinHapus: 'Are you sure you want to delete {noun} "{name}"?',
  },
} satisfies TextDictionary;

/** "categories" gives "category". Indonesian nouns have one form. */
export function singular(noun: string): string {
  return noun
    .replace(/ies$/, 'y')
    .replace(/(bonus|status|ss|x|ch|sh)es$/, '$1')
    .replace(/([^s])s$/, '$1');
}

const capitalized = (noun: string) => noun.replace(/(^|\s)\p{L}/gu, (letter) => letter.toUpperCase());

/** The texts of a list that follow from what its rows are: "diskon", or "discounts" in English. */
export function useNounTexts(nouns: string) {
  const t = useT(TEXTS);
  const noun = useLang().lang === 'en' ? singular(nouns) : nouns;
  return (key: keyof typeof TEXTS.id, name = '') => t(key, { noun, nouns, Noun: capitalized(noun), name });
}
