import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { HELP_CATALOGUE } from '#site/help/catalogue.ts';
import { splitNames } from '#site/help/help.ts';

/** Every text in the code of the screens: as a string, or between the tags. */
function screenTexts(): Set<string> {
  const cwd = join(import.meta.dirname, '../..');
  const files = globSync('**/*.{ts,tsx}', { cwd, exclude: ['site/help/**', '**/*.test.*'] });
  const texts = new Set<string>();
  for (const file of files) {
    const code = readFileSync(join(cwd, file), 'utf8');
    for (const [, , string, between] of code.matchAll(/(['"`])((?:(?!\1).)+)\1|>\s*([^<>{}]+?)\s*</g)) {
      // "Bayar {amount}" has the name "Bayar".
      texts.add((string ?? between)!.replace(/^\{\w+\}|\{\w+\}$/g, '').trim());
    }
  }
  return texts;
}

/** Lists make some names of what their rows are called: "Tambah Diskon". */
const MADE_OF_NOUN = /^(?:Tambah|Edit|Hapus) (.+)$/;

test('every name in a topic is one that a screen has', () => {
  const texts = screenTexts();
  const isKnown = (name: string) =>
    texts.has(name) || texts.has(name.match(MADE_OF_NOUN)?.[1]?.toLowerCase() ?? name);
  const faults = HELP_CATALOGUE.flatMap(({ topics }) => topics).flatMap((topic) => {
    const { id, summary, steps = [], details = [], caution = [], tips = [] } = topic;
    return [summary, ...steps, ...details, ...caution, ...tips].flatMap((text) => {
      const pieces = splitNames(text);
      if (pieces.length % 2 === 0) return `${id}: a "*" without its other one in "${text}"`;
      const names = pieces.filter((_, i) => i % 2);
      return names.filter((name) => !isKnown(name)).map((name) => `${id}: no screen says "${name}"`);
    });
  });
  expect(faults).toEqual([]);
});
