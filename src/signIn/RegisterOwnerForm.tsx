import { type FormEvent, useState } from 'react';
import type { RegistrationFields } from '#core/auth.ts';
import { isEmail } from '#core/email.ts';
import { useT } from '#core/lang.tsx';
import { SHORTEST_PASSWORD } from '#core/password.ts';
import { PhoneInput } from '#customers/PhoneInput.tsx';
import { PhoneVerificationRows } from '#signIn/PhoneVerificationRows.tsx';
import { REGISTER_TEXTS } from '#signIn/registerTexts.ts';
import type { PhoneVerification } from '#signIn/usePhoneVerification.ts';
import { Button } from '#ui/Button.tsx';
import { ErrorBox } from '#ui/ErrorBox.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { NewPasswordField } from '#ui/fields/NewPasswordField.tsx';
import { onEnter } from '#ui/fields/onEnter.ts';
import { UNFILLED } from '#ui/fields/unfilled.ts';
import { useFailureText } from '#ui/useFailureText.ts';

export type RegisterForm = Required<RegistrationFields>;

interface RegisterOwnerFormProps {
  form: RegisterForm;
  onChange: (change: Partial<RegisterForm>) => void;
  otp: PhoneVerification;
  signInPath: string;
  onBack: () => void;
  /** Rejects with the reason when the account could not be made. */
  onRegister: () => Promise<void>;
}

export function RegisterOwnerForm({
  form,
  onChange,
  otp,
  signInPath,
  onBack,
  onRegister,
}: RegisterOwnerFormProps) {
  const t = useT(REGISTER_TEXTS);
  const failureText = useFailureText();
  const [error, setError] = useState('');
  const [busy, setBusy] = useState(false);
  const complete = form.ownerName && form.email && form.password && (otp.verified || !otp.required);

  function mistake(): string {
    if (form.ownerName.trim().length < 2) return t('errNama');
    if (!isEmail(form.email.trim())) return t('errEmail');
    return form.password.length < SHORTEST_PASSWORD ? t('errPassword') : '';
  }

  async function submit(event: FormEvent) {
    event.preventDefault();
    const found = mistake();
    setError(found);
    if (found) return;
    setBusy(true);
    try {
      await onRegister();
    } catch (failure) {
      setError(failureText(failure, t('registrasigagal')));
      setBusy(false);
      // It may be that nobody answered when the page opened: the number can then be verified here.
      if (!otp.required) otp.askRequired();
    }
  }

  return (
    <form noValidate onSubmit={submit} className="space-y-4">
      <h2 className="text-section">{t('informasiOwner')}</h2>
      <FormField label={t('namaLengkap')} required>
        <input
          {...UNFILLED}
          // biome-ignore lint/a11y/noAutofocus: the field before it has just gone
          autoFocus
          name="register-owner-name"
          placeholder="Sari Wulandari"
          value={form.ownerName}
          onChange={(event) => onChange({ ownerName: event.target.value })}
          className={inputClass}
        />
      </FormField>
      <FormField label={t('email')} required>
        <input
          {...UNFILLED}
          type="email"
          name="register-email"
          placeholder="ibu.sari@contoh.id"
          value={form.email}
          onChange={(event) => onChange({ email: event.target.value })}
          className={inputClass}
        />
      </FormField>
      <NewPasswordField
        label={t('password')}
        name="register-password"
        placeholder={t('placeholderPassword')}
        value={form.password}
        onChange={(password) => onChange({ password })}
      />
      <div>
        <FormField label={t('nomorTelepon')} required={otp.required}>
          <PhoneInput
            value={form.phone}
            onChange={(phone) => {
              onChange({ phone });
              otp.reset();
            }}
            onKeyDown={
              otp.required && !otp.codeSent ? onEnter(() => form.phone && !otp.busy && otp.send()) : undefined
            }
          />
        </FormField>
        {otp.required && (
          <PhoneVerificationRows otp={otp} hasNumber={form.phone !== ''} signInPath={signInPath} />
        )}
      </div>
      <ErrorBox message={error} />
      <div className="flex gap-3">
        <Button onClick={onBack} disabled={busy}>
          {t('kembali')}
        </Button>
        <Button type="submit" look="primary" disabled={!complete} busy={busy} className="flex-1">
          {t(busy ? 'mendaftarkan' : 'daftar')}
        </Button>
      </div>
    </form>
  );
}
