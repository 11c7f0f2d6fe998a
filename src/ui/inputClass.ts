/** The one look of every text field. Phones get 16 px text, so that the page never zooms. */
export const inputClass =
  'w-full h-11 rounded-control border border-line bg-surface px-3 text-input md:text-body text-ink ' +
  'placeholder:text-ink-faint focus:border-accent focus:outline-none focus:ring-2 focus:ring-accent/25 ' +
  'disabled:bg-surface-sunken disabled:text-ink-faint aria-invalid:border-danger';
