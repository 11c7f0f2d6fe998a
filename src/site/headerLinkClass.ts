/** A plain link in the header of a public page. */
export const headerLinkClass =
  'inline-flex min-h-11 items-center rounded-control px-2.5 text-body font-semibold text-ink-soft hover:text-accent md:px-3';
