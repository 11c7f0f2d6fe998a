import { useEffect } from 'react';

declare global {
  interface Window {
    /** The browser's own install offer, kept until the settings screen shows its button. */
    __pwaPrompt?: Event;
  }
}

/** Registers the request interceptor, and keeps the browser's install offer. */
export function PwaRegister() {
  useEffect(() => {
    if (import.meta.env.PROD) navigator.serviceWorker?.register('/sw.js').catch(() => {});
    const keepPrompt = (event: Event) => {
      event.preventDefault();
      window.__pwaPrompt = event;
      dispatchEvent(new Event('pwapromptready'));
    };
    addEventListener('beforeinstallprompt', keepPrompt);
    return () => removeEventListener('beforeinstallprompt', keepPrompt);
  }, []);
  return null;
}
