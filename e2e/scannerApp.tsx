import '@fontsource-variable/plus-jakarta-sans/wght.css';
import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { createBrowserRouter, RouterProvider } from 'react-router';
import { LanguageProvider } from '#core/lang.tsx';
import { BarcodeScannerModal } from '#scanner/BarcodeScannerModal.tsx';
import '../src/theme.css';

declare global {
  interface Window {
    /** Each code with the time at which the scanner gave it. */
    scans: { text: string; at: number }[];
  }
}

window.scans = [];
const continuous = location.search.includes('continuous');

function Counter() {
  const [isOpen, setOpen] = useState(false);
  const [code, setCode] = useState('');
  return (
    <LanguageProvider>
      <button type="button" onClick={() => setOpen(true)}>
        Pindai
      </button>
      <output>{code}</output>
      {isOpen && (
        <BarcodeScannerModal
          continuous={continuous}
          onClose={() => setOpen(false)}
          onScan={(text) => {
            window.scans.push({ text, at: performance.now() });
            setCode(text);
            if (!continuous) setOpen(false);
          }}
        />
      )}
    </LanguageProvider>
  );
}

if (!history.state) history.replaceState({ key: 'first' }, '');
const router = createBrowserRouter([{ path: '*', element: <Counter /> }]);
createRoot(document.body).render(<RouterProvider router={router} />);
