import { useState } from 'react';
import type { CategoryInput } from '#catalog/categories.ts';
import type { CategoryNode } from '#catalog/categoryTree.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = { id: { baru: 'Kategori Baru' }, en: { baru: 'New Category' } } satisfies TextDictionary;

const CategoryForm = lazyPart(async () => (await import('#catalog/CategoryForm.tsx')).CategoryForm);

interface CategorySelectProps {
  label: string;
  categories: readonly CategoryNode[];
  /** A category of either level; empty for none. */
  value: string;
  onChange: (id: string) => void;
  placeholder: string;
  subPlaceholder: string;
  /** Makes one that is missing, without leaving the form. */
  create?: (body: CategoryInput) => Promise<CategoryNode>;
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
