import { useState } from 'react';
import type { CategoryInput } from '#catalog/categories.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = { id: { baru: 'Kategori Baru' }, en: { baru: 'New Category' } } satisfies TextDictionary;

const CategoryForm = lazyPart(async () => (await import('#catalog/CategoryForm.tsx')).CategoryForm);

interface Node {
  id: string;
  name: string;
  parentId?: string | null;
}

interface CategorySelectProps {
  label: string;
  categories: readonly Node[];
  /** A category of either level; empty for none. */
  value: string;
  onChange: (id: string) => void;
  placeholder: string;
  subPlaceholder: string;
  /** Makes one that is missing, without leaving the form. */
  create?: (body: CategoryInput) => Promise<Node>;
}

/** A top-level category, and then one of its sub-categories where it has any. */
export function CategorySelect({
  label,
  categories,
  value,
  onChange,
  placeholder,
  subPlaceholder,
  create,
}: CategorySelectProps) {
  const t = useT(TEXTS);
  const [isCreating, setCreating] = useState(false);
  const chosen = categories.find(({ id }) => id === value);
  const topId = chosen?.parentId || value;
  const subs = categories.filter(({ parentId }) => parentId === topId);
  return (
    <FormField label={label}>
      <div className="flex flex-col gap-2">
        <SearchableSelect
          options={categories.filter(({ parentId }) => !parentId)}
          value={topId}
          onChange={onChange}
          placeholder={placeholder}
        />
        {topId && subs.length > 0 && (
          <SearchableSelect options={subs} value={value} onChange={onChange} placeholder={subPlaceholder} />
        )}
        {create && (
          <Button
            small
            icon="solar:add-circle-linear"
            className="self-start"
            onClick={() => setCreating(true)}
          >
            {t('baru')}
          </Button>
        )}
        {create && isCreating && (
          <CategoryForm
            categories={categories}
            onSave={async (body) => onChange((await create(body)).id)}
            onClose={() => setCreating(false)}
          />
        )}
      </div>
    </FormField>
  );
}

interface TreeNode extends Node {
  children?: TreeNode[] | null;
}

/** A tree as one list, each category before its sub-categories and only once. */
export function flatCategories(tree: readonly TreeNode[]): Node[] {
  const flat = new Map<string, Node>();
  for (const node of tree.flatMap((top) => [top, ...flatCategories(top.children ?? [])]))
    if (!flat.has(node.id)) flat.set(node.id, node);
  return [...flat.values()];
}
