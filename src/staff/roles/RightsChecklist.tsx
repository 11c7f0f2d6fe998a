import { type TextDictionary, useT } from '#core/lang.tsx';

const TEXTS = {
  id: { pilihSemua: 'Pilih semua', hapusSemua: 'Hapus semua' },
  en: { pilihSemua: 'Select all', hapusSemua: 'Deselect all' },
} satisfies TextDictionary;

export interface RightsGroup {
  title: string;
  items: { key: string; label: string }[];
}

interface RightsChecklistProps {
  heading: string;
  groups: RightsGroup[];
  chosen: string[];
  onChange: (chosen: string[]) => void;
  /** Says how many are chosen. */
  countText: (count: number) => string;
  /** One switch for all groups together. */
  hasMainSwitch?: boolean;
}

/** Rights to tick, in groups that can be ticked as a whole. */
export function RightsChecklist(props: RightsChecklistProps) {
  const { heading, groups, chosen, onChange, countText, hasMainSwitch } = props;
  const t = useT(TEXTS);
  const isChosen = new Set(chosen);
  const allKeys = groups.flatMap(({ items }) => items.map(({ key }) => key));
  const hasAll = (keys: string[]) => keys.every((key) => isChosen.has(key));

  function toggleGroup(keys: string[]) {
    if (hasAll(keys)) onChange(chosen.filter((key) => !keys.includes(key)));
    else onChange([...chosen, ...keys.filter((key) => !isChosen.has(key))]);
  }
  const switchAll = (name: string, keys: string[], press: () => void) => (
    <button
      type="button"
      aria-label={`${t(hasAll(keys) ? 'hapusSemua' : 'pilihSemua')}: ${name}`}
      onClick={press}
      className="-mr-2 flex h-11 items-center rounded-control px-2 text-small font-semibold text-accent hover:bg-accent-soft pointer-fine:h-8"
    >
      {t(hasAll(keys) ? 'hapusSemua' : 'pilihSemua')}
    </button>
  );

  return (
    <section aria-label={heading} className="flex flex-col gap-2">
      <div className="flex min-h-8 items-center justify-between gap-3">
        <h3 className="text-body font-semibold">{heading}</h3>
        {hasMainSwitch && switchAll(heading, allKeys, () => onChange(hasAll(allKeys) ? [] : allKeys))}
      </div>
      {groups.map(({ title, items }) => {
        const keys = items.map(({ key }) => key);
        return (
          <div key={keys[0]} className="rounded-control border border-line px-3 py-2">
            <div className="flex items-center justify-between gap-3">
              <h4 className="text-caption font-semibold text-ink-soft">{title}</h4>
              {switchAll(title, keys, () => toggleGroup(keys))}
            </div>
            <div className="grid md:grid-cols-2 lg:grid-cols-3">
              {items.map(({ key, label }) => (
                <label
                  key={key}
                  className="flex min-h-11 cursor-pointer items-center gap-3 text-body pointer-fine:min-h-9"
                >
                  <input
                    type="checkbox"
                    checked={isChosen.has(key)}
                    onChange={() =>
                      onChange(isChosen.has(key) ? chosen.filter((one) => one !== key) : [...chosen, key])
                    }
                    className="size-4.5 shrink-0 accent-accent"
                  />
                  {label}
                </label>
              ))}
            </div>
          </div>
        );
      })}
      <p className="min-h-4.5 text-small text-ink-soft">{chosen.length > 0 && countText(chosen.length)}</p>
    </section>
  );
}
