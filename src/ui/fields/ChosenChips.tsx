import { type TextDictionary, useT } from '#core/lang.tsx';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = { id: { hapus: 'Hapus {name}' }, en: { hapus: 'Remove {name}' } } satisfies TextDictionary;

interface ChosenChipsProps {
  chosen: { id: string; name: string }[];
  onRemove: (id: string) => void;
}

/** What was chosen one by one, such as products or cities; each can be taken out again. */
export function ChosenChips({ chosen, onRemove }: ChosenChipsProps) {
  const t = useT(TEXTS);
  return (
    <ul className="flex max-w-full flex-wrap gap-2 empty:hidden">
      {chosen.map(({ id, name }) => (
        <li
          key={id}
          className="flex max-w-full items-center rounded-full bg-accent-soft pl-4 text-small font-medium text-accent"
        >
          <span className="truncate">{name}</span>
          <IconButton
            icon="solar:close-circle-linear"
            label={t('hapus', { name })}
            onClick={() => onRemove(id)}
            iconClassName="size-4"
            className="rounded-full text-accent pointer-fine:size-9"
          />
        </li>
      ))}
    </ul>
  );
}
