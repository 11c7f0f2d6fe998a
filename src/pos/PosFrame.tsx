import { Outlet } from 'react-router';
import { PosErrorBoundary } from '#pos/PosErrorBoundary.tsx';
import { useOfflineFiles } from '#shell/useOfflineFiles.ts';

/** Around every cashier page. */
export default function PosFrame() {
  useOfflineFiles();
  return (
    <PosErrorBoundary>
      <Outlet />
    </PosErrorBoundary>
  );
}
