import { type KeyboardEvent, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = { id: { hapus: 'Hapus {tag}' }, en: { hapus: 'Remove {tag}' } } satisfies TextDictionary;

interface TagInputProps {
  tags: string[];
  onChange: (tags: string[]) => void;
  placeholder: string;
}

/** The tags with those texts added that are new, whatever their case. */
export function withTags(tags: readonly string[], texts: readonly string[]): string[] {
  const all = [...tags];
  for (const text of texts.map((one) => one.trim()))
    if (text && !all.some((tag) => tag.toLowerCase() === text.toLowerCase())) all.push(text);
  return all;
}

/** Several short texts in one field. Enter or a comma ends each, and so does leaving the field. */
export function TagInput({ tags, onChange, placeholder }: TagInputProps) {
  const t = useT(TEXTS);
  const input = useRef<HTMLInputElement>(null);
  const [typed, setTyped] = useState('');

  function take(texts: string[], rest = '') {
    const next = withTags(tags, texts);
    if (next.length > tags.length) onChange(next);
    setTyped(rest);
  }
  function keyDown(event: KeyboardEvent) {
    if (event.key === 'Enter') {
      event.preventDefault();
      take([typed]);
    } else if (event.key === 'Backspace' && typed === '') onChange(tags.slice(0, -1));
  }

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the keys go to the field inside
    // biome-ignore lint/a11y/noStaticElementInteractions: a press beside the texts is meant for the field
    <div
      onClick={(event) => event.target === event.currentTarget && input.current?.focus()}
      className="flex min-h-11 cursor-text flex-wrap items-center gap-1.5 rounded-control border border-field bg-surface p-1.5 focus-within:border-accent focus-within:ring-2 focus-within:ring-accent/25"
    >
      {tags.map((tag) => (
        <span
          key={tag}
          className="flex max-w-full items-center rounded-card bg-accent-soft pl-3 text-small font-medium text-accent"
        >
          <span className="min-w-0 break-words">{tag}</span>
          <button
            type="button"
            aria-label={t('hapus', { tag })}
            onClick={() => {
              onChange(tags.filter((one) => one !== tag));
              input.current?.focus();
            }}
            className="relative flex size-8 shrink-0 items-center justify-center after:absolute after:-inset-1.5"
          >
            <Icon name="solar:close-circle-linear" className="size-4" />
          </button>
        </span>
      ))}
      <input
        ref={input}
        value={typed}
        onChange={(event) => {
          const parts = event.target.value.split(',');
          if (parts.length === 1) setTyped(event.target.value);
          else take(parts.slice(0, -1), parts.at(-1));
        }}
        onKeyDown={keyDown}
        // Whoever goes on to "save" means what stands in the field.
        onBlur={() => take([typed])}
        placeholder={tags.length === 0 ? placeholder : undefined}
        autoComplete="off"
        className="h-8 min-w-24 flex-1 bg-transparent px-1.5 text-input outline-none md:text-body"
      />
    </div>
  );
}
