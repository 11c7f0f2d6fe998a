import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { BRAND_THEMES } from '#core/brandThemes.ts';

const css = readFileSync(new URL('../theme.css', import.meta.url), 'utf8');
const base = css.slice(css.indexOf('@theme'), css.indexOf('@layer'));

function colour(block: string, role: string): string {
  const found = new RegExp(`--color-${role}: (#[0-9a-f]{6})`).exec(block);
  if (!found) throw new Error(`no ${role}`);
  return found[1]!;
}

function luminance(hex: string): number {
  const [r, g, b] = [1, 3, 5].map((at) => {
    const part = Number.parseInt(hex.slice(at, at + 2), 16) / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * r! + 0.7152 * g! + 0.0722 * b!;
}

function contrast(a: string, b: string): number {
  const [light, dark] = [luminance(a), luminance(b)].sort((x, y) => y - x);
  return (light! + 0.05) / (dark! + 0.05);
}

test('text is readable in every palette', () => {
  for (const { key } of BRAND_THEMES) {
    const start = css.indexOf(`[data-theme="${key}"]`);
    const block = key === 'indigo' ? base : css.slice(start, css.indexOf('}', start));
    for (const behind of ['#ffffff', colour(block, 'accent-soft')])
      expect(contrast(colour(block, 'accent'), behind), `${key} on ${behind}`).toBeGreaterThanOrEqual(4.5);
  }
  for (const role of ['danger', 'warning', 'success', 'info', 'purple', 'indigo', 'orange', 'cyan'])
    expect(contrast(colour(base, role), colour(base, `${role}-soft`)), role).toBeGreaterThanOrEqual(4.5);
  for (const role of ['ink', 'ink-soft', 'ink-faint'])
    expect(contrast(colour(base, role), colour(base, 'surface-sunken')), role).toBeGreaterThanOrEqual(4.5);
});
