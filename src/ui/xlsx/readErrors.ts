/**
 * Turns a named reason for failure into an Error whose message can be shown as it is. The names
 * are the keys of the table of sentences, so a new reason needs only an entry there, and a
 * misspelt one does not compile.
 */
type ReadProblem = keyof typeof SENTENCES;

const SENTENCES = {
  notAnArchive: 'File tidak valid (EOCD tak ditemukan)',
  noWorksheet: 'Worksheet tak ditemukan di file',
  unavailable: 'File tidak bisa dibuka dari perangkat ini. Pilih filenya sekali lagi.',
  locked:
    'File dikunci kata sandi atau berformat .xls lama. Simpan ulang sebagai .xlsx tanpa kata sandi, lalu coba lagi.',
  damaged: 'File rusak dan tidak bisa dibaca. Simpan ulang filenya, lalu coba lagi.',
  beyondSheet: 'File rusak: ada sel di luar batas lembar kerja.',
  tooLarge: 'Isi file terlalu besar untuk dibaca. Bagi menjadi beberapa file, lalu coba lagi.',
};

/** Why a spreadsheet can't be read, as a sentence for the person who picked it. */
export function readError(problem: ReadProblem, cause?: unknown): Error {
  // The underlying error, if there is one, stays available as the cause and does not enter the
  // message.
  return new Error(SENTENCES[problem], { cause });
}
