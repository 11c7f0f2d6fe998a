import { MutationCache, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { type ComponentType, lazy, type ReactNode, Suspense, useEffect, useState } from 'react';
import type { Brand } from '#core/brand.ts';
import { installGlobalErrorReporter } from '#core/errorReport.ts';
import { LanguageProvider } from '#core/lang.tsx';
import { OnlineProvider } from '#offline/connectivity.tsx';
import { AuthProvider } from '#shell/AuthProvider.tsx';
import { BrandProvider } from '#shell/BrandProvider.tsx';
import { MissingScreenNotice } from '#shell/MissingScreenNotice.tsx';
import { Toaster } from '#ui/Toaster.tsx';

// No first page carries these. A page that stayed open over an update of the app may no longer find
// them on the server, and goes on without.
const AfterStart = lazy<ComponentType>(() =>
  import('#shell/AfterStart.tsx').catch(() => ({ default: () => null })),
);

const SETTLED_MS = 1000;

function newQueryClient(): QueryClient {
  const client = new QueryClient({
    defaultOptions: {
      // Without a network the device's own copies answer, and writes are queued: nothing may wait for it.
      queries: {
        staleTime: 30_000,
        retry: 1,
        networkMode: 'always',
        // What could not be read without a network is read once it is back.
        refetchOnReconnect: ({ state }) => state.status === 'error',
      },
      mutations: { networkMode: 'always' },
    },
    mutationCache: new MutationCache({
      // A purchase changes stock, cash and debts too: every screen that is opened next reads afresh.
      onSuccess: () => void client.invalidateQueries({ type: 'inactive', refetchType: 'none' }),
    }),
  });
  return client;
}

interface ProvidersProps {
  children: ReactNode;
  /** Shown until the brand of the host is known. */
  initialBrand?: Brand;
}

export function Providers({ children, initialBrand }: ProvidersProps) {
  const [queryClient] = useState(newQueryClient);
  const [isSettled, setSettled] = useState(false);

  useEffect(() => {
    installGlobalErrorReporter();
    // The screen's own parts come first.
    const timer = setTimeout(setSettled, SETTLED_MS, true);
    return () => clearTimeout(timer);
  }, []);

  return (
    <QueryClientProvider client={queryClient}>
      <BrandProvider initialBrand={initialBrand}>
        <LanguageProvider>
          <AuthProvider>
            <OnlineProvider>
              {children}
              <MissingScreenNotice />
              <Toaster />
              {isSettled && (
                <Suspense>
                  <AfterStart />
                </Suspense>
              )}
            </OnlineProvider>
          </AuthProvider>
        </LanguageProvider>
      </BrandProvider>
    </QueryClientProvider>
  );
}
