import type { ReactNode } from 'react';

/** The stored picture of a transfer, whole. */
export function ProofLink({ href, children }: { href: string; children: ReactNode }) {
  return (
    <a
      href={href}
      target="_blank"
      rel="noopener noreferrer"
      className="relative w-fit text-small font-semibold text-accent after:absolute after:-inset-x-2 after:-inset-y-3"
    >
      {children}
    </a>
  );
}
