import { ChipScroller } from '#ui/ChipScroller.tsx';
import { Icon } from '#ui/Icon.tsx';

interface GroupChipsProps {
  groups: { key: string; label: string; names: string[] }[];
  chosen: Readonly<Record<string, string>>;
  onChoose: (changed: Record<string, string>) => void;
}

/** A row of chips for each level; on phones only what was chosen, to be taken back. */
export function GroupChips({ groups, chosen, onChoose }: GroupChipsProps) {
  const set = groups.filter(({ key }) => chosen[key]);
  return (
    <>
      <div className="-mx-3 hidden flex-col gap-2 md:flex">
        {groups.map(({ key, names }, level) => (
          <ChipScroller
            key={key}
            choices={[{ id: '', name: 'Semua' }, ...names.map((name) => ({ id: name, name }))]}
            selected={chosen[key] ?? ''}
            variant={level === 0 ? 'solid' : 'outline'}
            onSelect={(name) => onChoose({ [key]: name })}
          />
        ))}
      </div>
      {set.length > 0 && (
        <div className="flex flex-wrap gap-2 py-2 md:hidden">
          {set.map(({ key, label }) => (
            <button
              key={key}
              type="button"
              aria-label={`Hapus filter ${label}: ${chosen[key]}`}
              onClick={() => onChoose({ [key]: '' })}
              className="relative flex h-9 items-center gap-1.5 rounded-full bg-accent-soft px-3 text-small font-medium text-accent after:absolute after:-inset-1"
            >
              {chosen[key]}
              <Icon name="solar:close-circle-linear" className="size-4" />
            </button>
          ))}
        </div>
      )}
    </>
  );
}
