import { useEffect, useRef } from 'react';

/**
 * The heading of a step on the way from the cart to the receipt. It takes the focus, which the pressed button
 * has taken with it: a screen reader then says where the sale stands.
 */
export function StepTitle({ children }: { children: string }) {
  const heading = useRef<HTMLHeadingElement>(null);
  useEffect(() => heading.current?.focus({ preventScroll: true }), []);
  return (
    <h2 ref={heading} tabIndex={-1} className="truncate text-section outline-none">
      {children}
    </h2>
  );
}
