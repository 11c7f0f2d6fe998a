import { useEffect, useRef, useState } from 'react';
import { useLang } from '#core/lang.tsx';
import { showGoogleButton } from '#signIn/googleSignIn.ts';
import { Button } from '#ui/Button.tsx';
import { useStableCallback } from '#ui/useStableCallback.ts';

interface GoogleSignInButtonProps {
  label: string;
  loadingLabel: string;
  onCredential: (credential: string) => Promise<void> | void;
  onError: (message: string) => void;
}

/** Google's own button. Ours stands there until that has come, and tries again where it could not. */
export function GoogleSignInButton({ label, loadingLabel, onCredential, onError }: GoogleSignInButtonProps) {
  const { lang } = useLang();
  const place = useRef<HTMLDivElement>(null);
  const [isShown, setShown] = useState(false);
  const [busy, setBusy] = useState(false);
  const signIn = useStableCallback(onCredential);

  async function show() {
    await showGoogleButton(place.current!, lang, async (credential) => {
      setBusy(true);
      await signIn(credential);
      setBusy(false);
    });
    setShown(true);
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: once in each language
  useEffect(() => {
    show().catch(() => {});
  }, [lang]);

  async function retry() {
    onError('');
    setBusy(true);
    await show().catch((failure: Error) => onError(failure.message));
    setBusy(false);
  }
  return (
    <>
      <div ref={place} className={busy ? 'hidden' : 'flex min-h-11 justify-center empty:hidden'} />
      {(busy || !isShown) && (
        <Button className="w-full" busy={busy} onClick={() => void retry()}>
          {busy ? loadingLabel : label}
        </Button>
      )}
    </>
  );
}
