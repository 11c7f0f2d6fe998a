import { type FormEvent, type KeyboardEvent, useRef, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { askForToken } from '#site/apiDocs/docsLogin.ts';
import { type ApiDocEnv, baseUrlOf, type Environment } from '#site/apiDocs/environment.ts';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';

const TEXTS = {
  id: { loginGagal: 'Login gagal' },
  en: { loginGagal: 'Login failed' },
} satisfies TextDictionary;

interface LoginOverlayProps {
  environment: Environment;
  onLogin: (env: ApiDocEnv, token: string) => void;
}

/** In the place of the documentation until somebody has signed in. */
export function LoginOverlay({ environment, onLogin }: LoginOverlayProps) {
  const t = useT(TEXTS);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [isBusy, setBusy] = useState(false);
  const passwordField = useRef<HTMLInputElement>(null);

  async function logIn(event: FormEvent) {
    event.preventDefault();
    if (isBusy) return;
    if (!email || !password) return setError('Email and password are required');
    setError('');
    setBusy(true);
    try {
      const { token, message } = await askForToken(baseUrlOf(environment), email, password);
      if (token) onLogin(environment.env, token);
      else setError(message || t('loginGagal'));
    } catch (failure) {
      setError(`Connection failed: ${(failure as Error).message}`);
    } finally {
      setBusy(false);
    }
  }

  function goOn(event: KeyboardEvent) {
    if (event.key !== 'Enter') return;
    event.preventDefault();
    passwordField.current!.focus();
  }

  return (
    <div className="flex flex-1 overflow-y-auto bg-surface-muted p-4">
      <form
        role="dialog"
        aria-labelledby="docs-login"
        onSubmit={logIn}
        className="m-auto flex w-full max-w-96 flex-col gap-4 rounded-card border border-line bg-surface p-6 shadow-raised"
      >
        <div>
          <h2 id="docs-login" className="text-title">
            Kalvoro API Docs
          </h2>
          <p className="mt-1 text-ink-soft">Login to access the documentation</p>
        </div>
        <FormField label="Email">
          <input
            type="text"
            inputMode="email"
            autoComplete="username"
            autoCapitalize="none"
            value={email}
            onChange={(event) => setEmail(event.target.value)}
            onKeyDown={goOn}
            className={inputClass}
          />
        </FormField>
        <FormField label="Password">
          <input
            ref={passwordField}
            type="password"
            autoComplete="current-password"
            value={password}
            onChange={(event) => setPassword(event.target.value)}
            className={inputClass}
          />
        </FormField>
        <Button type="submit" look="primary" busy={isBusy}>
          {isBusy ? 'Logging in...' : 'Login'}
        </Button>
        {error && (
          <p role="alert" className="text-small text-danger">
            {error}
          </p>
        )}
      </form>
    </div>
  );
}
