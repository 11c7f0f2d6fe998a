/** The outlined buttons beside a list's search box. */
export const toolbarButtonClass =
  'relative flex h-11 shrink-0 items-center gap-2 rounded-control border border-line bg-surface px-3 ' +
  'text-body font-medium whitespace-nowrap text-ink-soft hover:bg-surface-muted';
