import { Outlet, useLocation } from 'react-router';
import { cn } from '#core/cn.ts';
import { BottomNav } from '#shell/BottomNav.tsx';
import { pageShape, trimTrailingSlash } from '#shell/pageShapes.ts';
import { Topbar } from '#shell/Topbar.tsx';
import { TopbarSlotProvider } from '#ui/TopbarSlots.tsx';

/** The frame of every admin screen. */
export default function AdminShell() {
  const shape = pageShape(trimTrailingSlash(useLocation().pathname));

  return (
    <TopbarSlotProvider>
      <div className="flex h-dvh overflow-hidden">
        <div className="flex min-w-0 flex-1 flex-col">
          <Topbar hideOnMobile={shape.focus} />
          <main className="min-h-0 flex-1 overflow-y-auto overscroll-contain">
            <div
              className={cn(
                'flex flex-col',
                shape.fill === 'always' ? 'h-full' : 'min-h-full',
                shape.fill === 'wide' && 'md:h-full',
              )}
            >
              <div
                className={cn(
                  'mx-auto flex w-full flex-col px-4 md:p-6',
                  !shape.focus && 'pt-4',
                  shape.fill === 'always' ? 'min-h-0 flex-1' : 'grow',
                  shape.fill === 'wide' && 'md:min-h-0 md:flex-1',
                  !shape.fullWidth && 'max-w-320',
                )}
              >
                <Outlet />
              </div>
              {/* As tall as the bottom bar, so that the page's end scrolls clear of it. */}
              {!shape.focus && (
                <div aria-hidden className="shrink-0 pb-safe md:hidden">
                  <div className="h-14" />
                </div>
              )}
            </div>
          </main>
        </div>
        {!shape.focus && <BottomNav />}
      </div>
    </TopbarSlotProvider>
  );
}
