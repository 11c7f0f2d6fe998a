import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { isFile, type TryField } from '#site/apiDocs/tryForm.ts';
import type { TryIt } from '#site/apiDocs/useTryIt.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';

interface TryFieldsProps {
  title: string;
  fields: TryField[];
  tryIt: TryIt;
  /** Stands between the title and the fields. */
  children?: ReactNode;
}

export function TryFields({ title, fields, tryIt, children }: TryFieldsProps) {
  if (fields.length === 0 && !children) return null;
  return (
    <fieldset className="flex min-w-0 flex-col gap-3">
      <legend className="mb-3 font-semibold">{title}</legend>
      {children}
      <div className="grid gap-3 md:grid-cols-2">
        {fields.map((field) => {
          const { name, type, isRequired, placeholder } = field;
          return (
            <FormField key={name} label={<code>{name}</code>} required={isRequired}>
              {isFile(field) ? (
                <input
                  // A cleared file leaves its name in the field.
                  key={String(tryIt.files[name] !== undefined)}
                  type="file"
                  onChange={(event) => tryIt.setFile(name, event.target.files?.[0])}
                  className={cn(inputClass, 'py-2.5')}
                />
              ) : (
                <input
                  value={tryIt.values[name] ?? ''}
                  autoComplete="off"
                  onChange={(event) => tryIt.setValue(name, event.target.value)}
                  placeholder={placeholder || type}
                  className={inputClass}
                />
              )}
            </FormField>
          );
        })}
      </div>
    </fieldset>
  );
}
