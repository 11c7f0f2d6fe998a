import { useEffect, useState } from 'react';

/** Only some browsers have it, and the platform's types don't. */
interface InstallPromptEvent extends Event {
  prompt: () => Promise<unknown>;
  userChoice: Promise<{ outcome: 'accepted' | 'dismissed' }>;
}

const keptPrompt = () => window.__pwaPrompt as InstallPromptEvent | undefined;

/** The browser's offer to install the app, which comes when the browser likes. */
export function useInstallPrompt() {
  const [installed, setInstalled] = useState(() => matchMedia('(display-mode: standalone)').matches);
  const [prompt, setPrompt] = useState(keptPrompt);

  useEffect(() => {
    const take = () => setPrompt(keptPrompt());
    const finish = () => setInstalled(true);
    addEventListener('pwapromptready', take);
    addEventListener('appinstalled', finish);
    return () => {
      removeEventListener('pwapromptready', take);
      removeEventListener('appinstalled', finish);
    };
  }, []);

  async function install() {
    await prompt?.prompt();
    const choice = await prompt?.userChoice;
    if (choice?.outcome === 'accepted') setInstalled(true);
    // An offer can be taken up once.
    window.__pwaPrompt = undefined;
    setPrompt(undefined);
  }
  return { installed, canInstall: prompt !== undefined, install };
}
