import { type FormEvent, useState } from 'react';
import { apiSend } from '#core/api.ts';
import { useT } from '#core/lang.tsx';
import { APP_NAME, DELETION_TEXTS } from '#site/accountDeletion/deletionTexts.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const LOOKS_LIKE_EMAIL = /\S+@\S+\.\S+/;

export function DeletionForm({ onSent }: { onSent: (requestId: string) => void }) {
  const t = useT(DELETION_TEXTS);
  const failureText = useFailureText();
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  const [phone, setPhone] = useState('');
  const [reason, setReason] = useState('');
  const [hasAgreed, setAgreed] = useState(false);
  const [isSending, setSending] = useState(false);
  const [error, setError] = useState('');
  const isComplete = name.trim().length >= 2 && LOOKS_LIKE_EMAIL.test(email) && hasAgreed;

  async function submit(event: FormEvent) {
    event.preventDefault();
    setError('');
    if (!isComplete || isSending) return;
    setSending(true);
    try {
      const { requestId } = await apiSend<{ requestId: string }>('POST', '/public/account-deletion', {
        name,
        email,
        phone: phone || undefined,
        reason: reason || undefined,
        app: APP_NAME,
      });
      onSent(requestId);
    } catch (failure) {
      setError(failureText(failure, t('errorFallback')));
    }
    setSending(false);
  }

  return (
    <form onSubmit={submit} noValidate className="flex flex-col gap-4">
      <FormField label={t('labelName')} required>
        <input
          value={name}
          onChange={(event) => setName(event.target.value)}
          placeholder={t('placeholderName')}
          autoComplete="name"
          className={inputClass}
        />
      </FormField>
      <FormField label={t('labelEmail')} required>
        <input
          type="email"
          value={email}
          onChange={(event) => setEmail(event.target.value)}
          placeholder="nama@contoh.id"
          autoComplete="email"
          className={inputClass}
        />
      </FormField>
      <FormField label={`${t('labelPhone')} ${t('optional')}`}>
        <input
          type="tel"
          value={phone}
          onChange={(event) => setPhone(event.target.value)}
          placeholder="08xxxxxxxxxx"
          autoComplete="tel"
          className={inputClass}
        />
      </FormField>
      <FormField label={`${t('labelReason')} ${t('optional')}`}>
        <textarea
          rows={3}
          value={reason}
          onChange={(event) => setReason(event.target.value)}
          placeholder={t('placeholderReason')}
          className={inputClass}
        />
      </FormField>
      <label className="flex min-h-11 gap-3 text-small text-ink-soft">
        <input
          type="checkbox"
          checked={hasAgreed}
          onChange={(event) => setAgreed(event.target.checked)}
          className="mt-0.5 size-5 shrink-0 accent-accent"
        />
        {t('agreeText')}
      </label>
      <ErrorBox message={error} />
      <Button type="submit" look="primary" disabled={!isComplete} busy={isSending}>
        {t(isSending ? 'btnSubmitting' : 'btnSubmit')}
      </Button>
    </form>
  );
}
