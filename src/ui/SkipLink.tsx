interface SkipLinkProps {
  label: string;
  /** Selects the part that takes the focus. */
  to: string;
}

/** Shown to the keyboard alone, which would otherwise pass through all that stands before the part. */
export function SkipLink({ label, to }: SkipLinkProps) {
  return (
    <button
      type="button"
      onClick={() => document.querySelector<HTMLElement>(to)?.focus()}
      className="fixed top-3 left-3 z-50 hidden h-11 -translate-y-20 rounded-control bg-accent px-4 font-semibold text-on-accent focus:translate-y-0 md:block print:hidden"
    >
      {label}
    </button>
  );
}
