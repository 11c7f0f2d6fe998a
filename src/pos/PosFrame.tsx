import { Outlet } from 'react-router';
import { PosErrorBoundary } from '#pos/PosErrorBoundary.tsx';

/** Around every cashier page. */
export default function PosFrame() {
  return (
    <PosErrorBoundary>
      <Outlet />
    </PosErrorBoundary>
  );
}
