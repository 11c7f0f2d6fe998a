import { memo } from 'react';
import { ALL_CATEGORIES, type CategoryBranch, type CategoryEntry } from '#catalog/categoryTree.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ChipScroller } from '#ui/ChipScroller.tsx';

const TEXTS = { id: { semua: 'Semua' }, en: { semua: 'All' } } satisfies TextDictionary;

interface CategoryChipsProps {
  tree: CategoryBranch[];
  selected: string;
  /** More entries of the top row. */
  extra?: CategoryEntry[];
  onSelect: (id: string) => void;
}

/** The top categories, and under them the children of the chosen one. */
export const CategoryChips = memo(function CategoryChips(props: CategoryChipsProps) {
  const { tree, selected, extra = [], onSelect } = props;
  const t = useT(TEXTS);
  const isExtra = extra.some(({ id }) => id === selected);
  const branch = isExtra
    ? undefined
    : tree.find(({ id, children }) => id === selected || children.some((child) => child.id === selected));

  return (
    <div className="flex flex-col gap-2">
      <ChipScroller
        choices={[{ id: ALL_CATEGORIES, name: t('semua') }, ...tree, ...extra]}
        selected={isExtra ? selected : (branch?.id ?? ALL_CATEGORIES)}
        onSelect={onSelect}
      />
      {branch && branch.children.length > 0 && (
        <ChipScroller
          choices={[{ id: branch.id, name: t('semua') }, ...branch.children]}
          selected={selected}
          variant="outline"
          onSelect={onSelect}
        />
      )}
    </div>
  );
});
