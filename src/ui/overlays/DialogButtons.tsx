import type { ReactNode } from 'react';

/** The last buttons of a dialog. On phones they share its width, and the step itself has the larger part. */
export function DialogButtons({ children }: { children: ReactNode }) {
  return (
    <div className="flex flex-wrap gap-3 max-md:*:flex-1 max-md:*:last:flex-2 md:justify-end">{children}</div>
  );
}
