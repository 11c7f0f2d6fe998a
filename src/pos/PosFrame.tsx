import { Outlet } from 'react-router';
import { useIsVisit } from '#core/session.ts';
import { PosErrorBoundary } from '#pos/PosErrorBoundary.tsx';
import { useOfflineFiles } from '#store/useOfflineFiles.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { useFieldInSight } from '#ui/useFieldInSight.ts';
import { usePageTitle } from '#ui/usePageTitle.ts';

const ImpersonationBanner = lazyPart(
  async () => (await import('#access/ImpersonationBanner.tsx')).ImpersonationBanner,
);

/** What an operator sells here is sold in another's shop: its pages leave room for the reminder. */
const VISIT_FRAME =
  'flex h-dvh flex-col [&>main]:h-auto [&>main]:min-h-0 [&>main]:flex-1 print:block print:h-auto';

/** Around every cashier page. */
export default function PosFrame() {
  const isVisit = useIsVisit();
  useOfflineFiles();
  useFieldInSight();
  usePageTitle('POS');
  return (
    <PosErrorBoundary>
      {/* Below the header messages would cover the search, the customer and the ways to pay. */}
      <style>{':root { --messages-top: 0.5rem }'}</style>
      <div className={isVisit ? VISIT_FRAME : 'contents'}>
        {isVisit && <ImpersonationBanner />}
        <Outlet />
      </div>
    </PosErrorBoundary>
  );
}
