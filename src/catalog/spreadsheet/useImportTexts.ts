/*
 * Turns the counts of an import into one short line in the user's language, for file imports and
 * for pulls from a linked sheet alike.
 */
import type { ImportSummary } from '#catalog/spreadsheet/importRows.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: {
    created: '{n} dibuat',
    updated: '{n} diperbarui',
    categoriesCreated: '{n} kategori baru',
    videosQueued: '{n} video diproses',
    imagesFailed: '{n} gambar gagal',
    tidakAda: 'Tidak ada perubahan',
  },
  en: {
    created: '{n} created',
    updated: '{n} updated',
    categoriesCreated: '{n} new categories',
    videosQueued: '{n} videos queued',
    imagesFailed: '{n} images failed',
    tidakAda: 'No changes',
  },
} satisfies TextDictionary;

/**
 * Their order is the order in the line. Each name is both a field of the summary and a key of
 * TEXTS.
 */
const COUNTS = ['created', 'updated', 'categoriesCreated', 'videosQueued', 'imagesFailed'] as const;

/** What an import has changed, in one line. */
export function useImportTexts() {
  const t = useT(TEXTS);
  return {
    summaryText(summary: ImportSummary): string {
      // Zero counts are dropped: 2 created, 0 updated and 3 failed images give "2 created · 3
      // images failed". If nothing is left, the empty string falls through to tidakAda, even when
      // errors holds refused rows.
      const parts = COUNTS.filter((field) => summary[field] > 0).map((field) =>
        t(field, { n: formatNumber(summary[field]) }),
      );
      return parts.join(' · ') || t('tidakAda');
    },
  };
}
