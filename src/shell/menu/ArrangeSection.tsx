import { type ReactNode, useState } from 'react';
import { cn } from '#core/cn.ts';
import { inputClass } from '#ui/fields/inputClass.ts';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { MoveButtons } from '#ui/lists/MoveButtons.tsx';

interface ArrangeSectionProps {
  title: string;
  onRetitle: (title: string) => void;
  at: number;
  count: number;
  onMove: (to: number) => void;
  onRemove: () => void;
  isEmpty: boolean;
  children: ReactNode;
}

export function ArrangeSection(props: ArrangeSectionProps) {
  const { title, onRetitle, at, count, onMove, onRemove, isEmpty, children } = props;
  return (
    <section className="rounded-card border border-line bg-surface p-2 shadow-card">
      <header className="flex items-center border-b border-line pb-1">
        <SectionTitle title={title} onRetitle={onRetitle} />
        <MoveButtons what="section" at={at} count={count} onMove={onMove} />
        <IconButton
          icon="solar:trash-bin-trash-linear"
          iconClassName="size-4.5"
          label="Hapus section"
          title="Hapus section"
          onClick={onRemove}
          className="pointer-fine:size-9"
        />
      </header>
      {isEmpty ? (
        <p className="px-2 py-4 text-small text-ink-soft">
          Section ini kosong. Pindahkan menu ke sini lewat dropdown pada baris menu lain.
        </p>
      ) : (
        <ul className="pt-1">{children}</ul>
      )}
    </section>
  );
}

function SectionTitle({ title, onRetitle }: Pick<ArrangeSectionProps, 'title' | 'onRetitle'>) {
  const [typed, setTyped] = useState<string>();
  const [wasTyping, setWasTyping] = useState(false);
  if (typed === undefined)
    return (
      <button
        type="button"
        // biome-ignore lint/a11y/noAutofocus: whoever ended the field by a key goes on from here
        autoFocus={wasTyping}
        onClick={() => {
          setWasTyping(false);
          setTyped(title);
        }}
        className="group flex min-h-11 min-w-0 flex-1 items-center gap-2 px-2 text-left text-section pointer-fine:min-h-9"
      >
        <h2 className="truncate">{title}</h2>
        <Icon
          name="solar:pen-2-linear"
          className="size-4 text-ink-faint pointer-fine:opacity-0 group-hover:opacity-100 group-focus-visible:opacity-100"
        />
      </button>
    );

  function take() {
    const next = typed?.trim();
    if (next && next !== title) onRetitle(next);
    setTyped(undefined);
  }
  return (
    <input
      // biome-ignore lint/a11y/noAutofocus: the press on the title asked for the field
      autoFocus
      value={typed}
      maxLength={40}
      aria-label="Judul section"
      onChange={(event) => setTyped(event.target.value)}
      onBlur={take}
      onKeyDown={(event) => {
        if (event.key !== 'Enter' && event.key !== 'Escape') return;
        // The same press would open the field again.
        event.preventDefault();
        setWasTyping(true);
        if (event.key === 'Enter') take();
        else setTyped(undefined);
      }}
      className={cn(inputClass, 'min-w-0 flex-1 font-semibold')}
    />
  );
}
