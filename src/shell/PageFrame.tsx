import { Outlet, useRouteError } from 'react-router';
import { ErrorScreen } from '#shell/ErrorScreen.tsx';

/** Around every page: when one fails to draw, the providers above it stay. */
export default function PageFrame() {
  return <Outlet />;
}

export function ErrorBoundary() {
  return (
    <ErrorScreen
      failure={useRouteError()}
      message="Maaf, ada yang tidak beres. Tim kami sudah menerima laporannya otomatis."
    />
  );
}
