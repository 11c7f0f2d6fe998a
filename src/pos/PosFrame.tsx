import { Outlet } from 'react-router';
import { PosErrorBoundary } from '#pos/PosErrorBoundary.tsx';
import { useFieldInSight } from '#pos/useFieldInSight.ts';
import { useOfflineFiles } from '#shell/useOfflineFiles.ts';
import { usePageTitle } from '#ui/usePageTitle.ts';

/** Around every cashier page. */
export default function PosFrame() {
  useOfflineFiles();
  useFieldInSight();
  usePageTitle('POS');
  return (
    <PosErrorBoundary>
      {/* Below the header messages would cover the search, the customer and the ways to pay. */}
      <style>{':root { --messages-top: 0.5rem }'}</style>
      <Outlet />
    </PosErrorBoundary>
  );
}
