import { useState } from 'react';
import { requestGoogleCredential } from '#signIn/googleSignIn.ts';
import { Button } from '#ui/Button.tsx';

interface GoogleSignInButtonProps {
  label: string;
  loadingLabel: string;
  onCredential: (credential: string) => Promise<void> | void;
  onError: (message: string) => void;
}

export function GoogleSignInButton({ label, loadingLabel, onCredential, onError }: GoogleSignInButtonProps) {
  const [busy, setBusy] = useState(false);

  async function signIn() {
    setBusy(true);
    try {
      await onCredential(await requestGoogleCredential());
    } catch (failure) {
      onError((failure as Error).message);
    } finally {
      setBusy(false);
    }
  }

  return (
    <Button className="w-full" busy={busy} onClick={signIn}>
      {busy ? loadingLabel : label}
    </Button>
  );
}
