import type { CSSProperties } from 'react';

const TEXTS = { title: [20, 28], section: [16, 24], body: [14, 20], small: [13, 18], caption: [12, 16] };

/**
 * The sizes of the app's own roles for a picture of it: a screen of so many pixels is drawn as wide as
 * the `@container` around it.
 */
export function miniature(screen: number): CSSProperties {
  const scaled = (size: number) => `${(size * 100) / screen}cqw`;
  const texts = Object.entries(TEXTS).flatMap(([name, [size, line]]) => [
    [`--text-${name}`, scaled(size!)],
    [`--text-${name}--line-height`, scaled(line!)],
  ]);
  return {
    ...Object.fromEntries(texts),
    '--spacing': scaled(4),
    '--radius-control': scaled(10),
    '--radius-card': scaled(16),
    height: '100%',
    fontSize: 'var(--text-body)',
    lineHeight: 'var(--text-body--line-height)',
  };
}
