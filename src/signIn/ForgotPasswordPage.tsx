import { type FormEvent, useState } from 'react';
import { Link } from 'react-router';
import { auth } from '#core/auth.ts';
import { useT } from '#core/lang.tsx';
import { PASSWORD_TEXTS } from '#signIn/passwordTexts.ts';
import { SignInField } from '#signIn/SignInField.tsx';
import { SignInFrame } from '#signIn/SignInFrame.tsx';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { useFailureText } from '#ui/useFailureText.ts';
import { usePageTitle } from '#ui/usePageTitle.ts';

export default function ForgotPasswordPage() {
  const t = useT(PASSWORD_TEXTS);
  const failureText = useFailureText();
  const [email, setEmail] = useState('');
  const [error, setError] = useState('');
  const [state, setState] = useState<'asking' | 'sending' | 'sent'>('asking');

  async function submit(event: FormEvent) {
    event.preventDefault();
    setError('');
    setState('sending');
    try {
      await auth.forgotPassword(email);
      setState('sent');
    } catch (failure) {
      setError(failureText(failure, t('gagal')));
      setState('asking');
    }
  }

  usePageTitle(t('lupaJudul'));

  return (
    <SignInFrame>
      <h1 className="text-title">{state === 'sent' ? t('terkirimJudul') : t('lupaJudul')}</h1>
      <p className="mt-1 mb-6 text-ink-soft">
        {state === 'sent' ? t('terkirimPenjelasan', { email }) : t('lupaPenjelasan')}
      </p>
      {state !== 'sent' && (
        <form onSubmit={submit} className="space-y-4">
          <SignInField
            label="Email"
            icon="solar:letter-linear"
            type="email"
            autoComplete="username"
            required
            value={email}
            onChange={(event) => setEmail(event.target.value)}
          />
          <ErrorBox message={error} />
          <Button type="submit" look="primary" busy={state === 'sending'} className="w-full">
            {t('kirimTautan')}
          </Button>
        </form>
      )}
      <Link
        to="/login"
        className="mt-4 inline-flex min-h-11 items-center self-center font-semibold text-accent hover:underline"
      >
        {t('kembaliMasuk')}
      </Link>
    </SignInFrame>
  );
}
