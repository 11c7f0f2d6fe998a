import { memo, type ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

// There is nothing to choose from before the rows are there.
const ChipScroller = lazyPart(
  async () => (await import('#ui/ChipScroller.tsx')).ChipScroller,
  <div className="h-9" />,
);

const TEXTS = {
  id: { semua: 'Semua', hapus: 'Hapus filter {level}: {name}' },
  en: {},
} satisfies TextDictionary;

interface Group {
  key: string;
  label: string;
  names: string[];
}

interface GroupChipsProps {
  groups: Group[];
  chosen: Readonly<Record<string, string>>;
  onChoose: (changed: Record<string, string>) => void;
  /** Before the first row. */
  lead?: ReactNode;
}

interface LevelChipsProps extends Pick<GroupChipsProps, 'onChoose'> {
  group: Group;
  chosen: string | undefined;
  isTop?: boolean;
}

const LevelChips = memo(function LevelChips({ group, chosen = '', onChoose, isTop }: LevelChipsProps) {
  const t = useT(TEXTS);
  return (
    <ChipScroller
      choices={[{ id: '', name: t('semua') }, ...group.names.map((name) => ({ id: name, name }))]}
      selected={chosen}
      variant={isTop ? 'solid' : 'outline'}
      onSelect={(name) => onChoose({ [group.key]: name })}
    />
  );
});

/** A row of chips for each level; on phones only what was chosen, to be taken back. */
export function GroupChips({ groups, chosen, onChoose, lead }: GroupChipsProps) {
  const t = useT(TEXTS);
  const set = groups.filter(({ key }) => chosen[key]);
  const [top, ...lower] = groups;
  return (
    <div className={cn('flex flex-col gap-2 md:py-0', (Boolean(lead) || set.length > 0) && 'py-3')}>
      <div className={cn('flex items-center', !lead && '-mx-3')}>
        {lead}
        {top && (
          <fieldset aria-label={top.label} className="hidden min-w-0 flex-1 md:block">
            <LevelChips group={top} chosen={chosen[top.key]} onChoose={onChoose} isTop />
          </fieldset>
        )}
      </div>
      {lower.map((group) => (
        <fieldset key={group.key} aria-label={group.label} className="-mx-3 hidden min-w-0 md:block">
          <LevelChips group={group} chosen={chosen[group.key]} onChoose={onChoose} />
        </fieldset>
      ))}
      {set.length > 0 && (
        <div className="flex flex-wrap gap-2 md:hidden">
          {set.map(({ key, label }) => (
            <button
              key={key}
              type="button"
              aria-label={t('hapus', { level: label, name: chosen[key]! })}
              onClick={() => onChoose({ [key]: '' })}
              className="relative flex h-9 items-center gap-1.5 rounded-full bg-accent-soft px-3 text-small font-medium text-accent after:absolute after:-inset-1"
            >
              {chosen[key]}
              <Icon name="solar:close-circle-linear" className="size-4" />
            </button>
          ))}
        </div>
      )}
    </div>
  );
}
