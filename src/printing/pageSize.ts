/** The rules of `@page` for a paper that has none of its own. */
export const A4 = 'size: A4; margin: 14mm';

/** In millimetres. */
export interface PageSize {
  width: number;
  height: number;
  margin: number;
}

/** What a page of these rules measures; it is A4 unless they give a width and a height. */
export function pageSize(rules = A4): PageSize {
  const [, width = 210, height = 297] = /size: (\d+)mm (\d+)mm/.exec(rules) ?? [];
  const [, margin = 0] = /margin: (\d+)/.exec(rules) ?? [];
  return { width: Number(width), height: Number(height), margin: Number(margin) };
}
