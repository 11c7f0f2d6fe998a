/** The look of an input that stands in a table. */
export const cellClass =
  'h-10 w-full rounded-control border border-transparent bg-transparent px-2 text-body text-ellipsis text-ink ' +
  'placeholder:text-ink-faint hover:border-line focus:border-accent focus:bg-surface focus:ring-2 ' +
  'focus:ring-accent/25 focus:outline-none aria-invalid:border-danger aria-invalid:bg-danger-soft';
