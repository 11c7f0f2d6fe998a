import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { useNavigationType } from 'react-router';
import { cn } from '#core/cn.ts';
import type { PageShape } from '#shell/pageShapes.ts';

/** How far each page was scrolled: Back returns to the same place. */
const scrolledTo = new Map<string, number>();

interface PageAreaProps {
  path: string;
  shape: PageShape;
  children: ReactNode;
}

/** Scrolls the page of the admin shell, in a column of the shape that the page asks for. */
export function PageArea({ path, shape, children }: PageAreaProps) {
  const area = useRef<HTMLElement>(null);
  const isReturn = useNavigationType() === 'POP';

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another page moves the area
  useLayoutEffect(() => {
    area.current!.scrollTop = isReturn ? (scrolledTo.get(path) ?? 0) : 0;
  }, [path]);

  return (
    <main
      ref={area}
      tabIndex={-1}
      onScroll={(event) => scrolledTo.set(path, event.currentTarget.scrollTop)}
      className="min-h-0 flex-1 overflow-y-auto overscroll-contain outline-none"
    >
      <div
        className={cn(
          'flex flex-col',
          shape.fill === 'always' ? 'h-full' : 'min-h-full',
          shape.fill === 'wide' && 'md:h-full',
        )}
      >
        <div
          className={cn(
            'mx-auto flex w-full flex-col px-4 pt-4 has-data-fills-phone:pt-0 md:p-6!',
            shape.fill === 'always' ? 'min-h-0 flex-1' : 'grow',
            shape.fill === 'wide' && 'md:min-h-0 md:flex-1',
            !shape.fullWidth && 'max-w-320',
          )}
        >
          {children}
        </div>
        {/* As tall as the bottom bar, so that the page's end scrolls clear of it. */}
        <div aria-hidden className="shrink-0 pb-safe group-has-data-fills-phone/shell:hidden md:hidden">
          <div className="h-14" />
        </div>
      </div>
    </main>
  );
}
