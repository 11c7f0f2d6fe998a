import { globSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { HELP_CATALOGUE } from '#site/help/catalogue.ts';
import { splitNames } from '#site/help/help.ts';

/** Every text in the code of the screens: as a string, or between the tags. */
function screenTexts(): string[] {
  const cwd = join(import.meta.dirname, '../..');
  const files = globSync('**/*.{ts,tsx}', { cwd, exclude: ['site/help/**', '**/*.test.*'] });
  return files.flatMap((file) => {
    const code = readFileSync(join(cwd, file), 'utf8');
    const found = code.matchAll(/(['"`])((?:(?!\1).)+)\1|>\s*([^<>{}]+?)\s*</g);
    return Array.from(found, ([, , string, between]) => string ?? between!);
  });
}

/** What the part of a text says that never changes: "Bayar" in "Bayar {total}". */
const fixedPart = (text: string) => text.replace(/^\{\w+\}|[ ·:]*\{\w+\}$/g, '').trim();

test('every name in a topic is one that a screen has', () => {
  const all = screenTexts();
  const texts = new Set(all.map(fixedPart));
  const beginnings = [...new Set(all.filter((text) => / \{\w+\}$/.test(text)).map(fixedPart))];
  /** "Tambah Diskon" is made of "Tambah {Noun}" and "diskon". */
  const isMade = (name: string) =>
    beginnings.some((one) => {
      const rest = name.startsWith(`${one} `) && name.slice(one.length + 1);
      return rest && (texts.has(rest) || texts.has(rest.toLowerCase()));
    });
  const isKnown = (name: string) => texts.has(name) || isMade(name);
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
