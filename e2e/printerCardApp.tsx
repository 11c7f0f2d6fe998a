import '@fontsource-variable/plus-jakarta-sans/wght.css';
import { createRoot } from 'react-dom/client';
import { createBrowserRouter, RouterProvider } from 'react-router';
import { LanguageProvider } from '#core/lang.tsx';
import { NativePrinterCard } from '#printing/NativePrinterCard.tsx';
import { isNativePrint } from '#printing/nativePrint.ts';
import { WebPrinterCard } from '#printing/WebPrinterCard.tsx';
import { Toaster } from '#ui/overlays/Toaster.tsx';
import '../src/theme.css';

function PrinterTab() {
  return (
    <LanguageProvider>
      <main className="mx-auto max-w-4xl p-4">
        {isNativePrint() ? <NativePrinterCard /> : <WebPrinterCard />}
      </main>
      <Toaster />
    </LanguageProvider>
  );
}

if (!history.state) history.replaceState({ key: 'first' }, '');
const router = createBrowserRouter([{ path: '*', element: <PrinterTab /> }]);
createRoot(document.body).render(<RouterProvider router={router} />);
