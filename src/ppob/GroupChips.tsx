import { memo } from 'react';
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
  /** Phones have all rows too. */
  onPhones?: boolean;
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

/** A row of chips for each level; most phones have only what was chosen, to be taken back. */
export function GroupChips({ groups, chosen, onChoose, onPhones = false }: GroupChipsProps) {
  const t = useT(TEXTS);
  const set = onPhones ? [] : groups.filter(({ key }) => chosen[key]);
  return (
    <div className={cn('flex flex-col gap-2 md:py-0', (onPhones || set.length > 0) && 'pt-3')}>
      {groups.map((group, index) => (
        <fieldset
          key={group.key}
          aria-label={group.label}
          className={cn('-mx-3 min-w-0', !onPhones && 'hidden md:block')}
        >
          <LevelChips group={group} chosen={chosen[group.key]} onChoose={onChoose} isTop={index === 0} />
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
