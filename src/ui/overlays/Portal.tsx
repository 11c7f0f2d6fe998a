import { type ReactNode, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';

/** Shows its children at the top level of the document, outside the page's own layout. */
export function Portal({ children }: { children: ReactNode }) {
  // Prerendered pages have no document yet: the first render stays empty everywhere.
  const [mounted, setMounted] = useState(false);
  useLayoutEffect(() => setMounted(true), []);
  return mounted ? createPortal(children, document.body) : null;
}
