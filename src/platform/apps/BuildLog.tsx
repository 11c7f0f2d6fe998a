import { useLayoutEffect, useRef } from 'react';

/** What a build has written. It opens at its end, where the fault stands, and stays there while it grows. */
export function BuildLog({ log, label }: { log: string; label: string }) {
  const box = useRef<HTMLPreElement>(null);
  const isAtEnd = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the log has grown
  useLayoutEffect(() => {
    if (isAtEnd.current) box.current!.scrollTop = box.current!.scrollHeight;
  }, [log]);
  return (
    <pre
      ref={box}
      role="log"
      aria-label={label}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: scrolled from the keyboard
      tabIndex={0}
      onScroll={({ currentTarget: { scrollTop, clientHeight, scrollHeight } }) => {
        isAtEnd.current = scrollTop + clientHeight > scrollHeight - 8;
      }}
      className="max-h-60 overflow-auto rounded-control bg-surface-sunken p-3 font-mono text-caption whitespace-pre-wrap"
    >
      {log}
    </pre>
  );
}
