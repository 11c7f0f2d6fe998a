/** Utility classes that set the same property: in `cn` the last one of a group stays. */
const GROUPS: [RegExp, string, string[]?][] = [
  [/^text-(title|section|body|small|caption|hero|display|input)$/, 'font-size'],
  [/^text-(balance|pretty|wrap|nowrap|ellipsis|clip)$/, 'text-flow'],
  [/^text-(left|center|right|start|end)$/, 'text-align'],
  [/^text-/, 'text-colour'],
  [/^bg-/, 'background'],
  [/^font-/, 'font-weight'],
  [/^leading-/, 'line-height'],
  [/^size-/, 'size', ['width', 'height']],
  [/^h-/, 'height'],
  [/^w-/, 'width'],
  [/^min-h-/, 'min-height'],
  [/^max-h-/, 'max-height'],
  [/^min-w-/, 'min-width'],
  [/^max-w-/, 'max-width'],
  [/^p-/, 'p', ['px', 'py', 'pt', 'pb', 'pl', 'pr']],
  [/^px-/, 'px', ['pl', 'pr']],
  [/^py-/, 'py', ['pt', 'pb']],
  [/^(pt|pb|pl|pr)-/, '$1'],
  [/^-?m-/, 'm', ['mx', 'my', 'mt', 'mb', 'ml', 'mr']],
  [/^-?mx-/, 'mx', ['ml', 'mr']],
  [/^-?my-/, 'my', ['mt', 'mb']],
  [/^-?(mt|mb|ml|mr)-/, '$1'],
  [/^gap-(?![xy]-)/, 'gap'],
  [/^rounded(-(none|full|control|card))?$/, 'corners'],
  [/^rounded-(tl|tr|bl|br|t|b|l|r)(-|$)/, 'corners-$1'],
  [/^border(-\d)?$/, 'border-width'],
  [/^border-([trblxy])(-\d)?$/, 'border-width-$1'],
  [/^border-/, 'border-colour'],
  [/^shadow(-|$)/, 'shadow'],
  [/^z-/, 'stacking'],
  [/^opacity-/, 'opacity'],
  [/^items-/, 'items'],
  [/^justify-/, 'justify'],
  [/^(block|inline|inline-block|flex|inline-flex|grid|hidden|contents)$/, 'display'],
  [/^(static|relative|absolute|fixed|sticky)$/, 'position'],
];

function groupOf(name: string): { group: string; covers: string[] } | undefined {
  const cut = name.lastIndexOf(':') + 1;
  const variant = name.slice(0, cut);
  const bare = name.slice(cut);
  for (const [pattern, group, covers = []] of GROUPS) {
    const match = pattern.exec(bare);
    if (match)
      return {
        group: variant + group.replace('$1', match[1] ?? ''),
        covers: covers.map((covered) => variant + covered),
      };
  }
  return undefined;
}

const cache = new Map<string, string>();

/** Joins class names; of two that set the same property the later one wins. */
export function cn(...parts: (string | false | null | undefined)[]): string {
  const joined = parts.filter(Boolean).join(' ');
  const known = cache.get(joined);
  if (known !== undefined) return known;

  const taken = new Set<string>();
  const kept: string[] = [];
  for (const name of joined.split(/\s+/).reverse()) {
    if (!name) continue;
    const found = groupOf(name);
    if (found) {
      if (taken.has(found.group)) continue;
      taken.add(found.group);
      for (const covered of found.covers) taken.add(covered);
    }
    kept.push(name);
  }
  const result = kept.reverse().join(' ');
  if (cache.size > 2000) cache.clear();
  cache.set(joined, result);
  return result;
}
