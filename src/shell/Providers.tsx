import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { lazy, type ReactNode, Suspense, useEffect, useState } from 'react';
import { Toaster } from 'sonner';
import type { Brand } from '#core/brand.ts';
import { installGlobalErrorReporter } from '#core/errorReport.ts';
import { LanguageProvider } from '#core/lang.tsx';
import { OnlineProvider } from '#offline/connectivity.tsx';
import { AuthProvider } from '#shell/AuthProvider.tsx';
import { BrandProvider } from '#shell/BrandProvider.tsx';

// What waits on the device is shown once the page stands: no first page carries it.
const OfflineSalesBadge = lazy(async () => ({
  default: (await import('#offline/OfflineSalesBadge.tsx')).OfflineSalesBadge,
}));
const NotificationListener = lazy(async () => ({
  default: (await import('#shell/NotificationListener.tsx')).NotificationListener,
}));
const SyncQueuePanel = lazy(async () => ({
  default: (await import('#offline/SyncQueuePanel.tsx')).SyncQueuePanel,
}));

interface ProvidersProps {
  children: ReactNode;
  /** Shown until the brand of the host is known. */
  initialBrand?: Brand;
}

export function Providers({ children, initialBrand }: ProvidersProps) {
  const [queryClient] = useState(
    () =>
      new QueryClient({
        defaultOptions: {
          // Without a network the device's own copies answer, and writes are queued: nothing may wait for it.
          queries: { staleTime: 30_000, retry: 1, networkMode: 'always' },
          mutations: { networkMode: 'always' },
        },
      }),
  );
  const [mounted, setMounted] = useState(false);

  useEffect(() => {
    installGlobalErrorReporter();
    setMounted(true);
  }, []);

  return (
    <QueryClientProvider client={queryClient}>
      <BrandProvider initialBrand={initialBrand}>
        <LanguageProvider>
          <AuthProvider>
            <OnlineProvider>
              {children}
              {mounted && (
                <Suspense>
                  <NotificationListener />
                  <OfflineSalesBadge />
                  <SyncQueuePanel />
                </Suspense>
              )}
              <Toaster position="top-right" richColors />
            </OnlineProvider>
          </AuthProvider>
        </LanguageProvider>
      </BrandProvider>
    </QueryClientProvider>
  );
}
