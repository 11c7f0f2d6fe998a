/** The widths of the bars and spaces of each symbol, values 0 to 106. */
const SYMBOLS =
  '212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 122132 122231 113222 123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 321221 312212 322112 322211 212123 212321 232121 111323 131123 131321 112313 132113 132311 211313 231113 231311 112133 112331 132131 113123 113321 133121 313121 211331 231131 213113 213311 213131 311123 311321 331121 312113 312311 332111 314111 221411 431111 111224 111422 121124 121421 141122 141221 112214 112412 122114 122411 142112 142211 241211 221114 413111 241112 134111 111242 121142 121241 114212 124112 124211 411212 421112 421211 212141 214121 412121 111143 111341 131141 114113 114311 411113 411311 113141 114131 311141 411131 211412 211214 211232 2331112'.split(
    ' ',
  );
const START_B = 104;
const STOP = 106;
/** White before and behind the bars, in modules: scanners need it. */
const QUIET = 10;

/** The bars of a text, one after the other. Letters that the code lacks become spaces. */
export function code128Bars(text: string): { bars: { x: number; width: number }[]; width: number } {
  const values = [...text].map((letter) => {
    const code = letter.codePointAt(0)!;
    return code >= 32 && code <= 126 ? code - 32 : 0;
  });
  const check = values.reduce((sum, value, index) => sum + value * (index + 1), START_B) % 103;
  const widths = [START_B, ...values, check, STOP].flatMap((value) => [...SYMBOLS[value]!].map(Number));
  const bars: { x: number; width: number }[] = [];
  let x = QUIET;
  for (const [index, width] of widths.entries()) {
    if (index % 2 === 0) bars.push({ x, width });
    x += width;
  }
  return { bars, width: x + QUIET };
}

/** The code as a drawing as wide as its place. */
export function code128Svg(text: string, height: number): string {
  const { bars, width } = code128Bars(text);
  const drawn = bars.map((bar) => `<rect x="${bar.x}" width="${bar.width}" height="${height}"/>`).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="none" shape-rendering="crispEdges" style="display:block;width:100%;height:${height}px;background:#fff">${drawn}</svg>`;
}
