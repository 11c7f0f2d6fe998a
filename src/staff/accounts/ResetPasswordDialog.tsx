import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { SHORTEST_PASSWORD } from '#core/password.ts';
import type { StaffAccount } from '#staff/accounts/staffAccounts.ts';
import { NewPasswordField } from '#ui/fields/NewPasswordField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    judul: 'Reset Password Staff',
    passwordBaru: 'Password Baru',
    konfirmasi: 'Konfirmasi Password',
    terlaluPendek: 'Password minimal 6 karakter',
    tidakCocok: 'Password tidak cocok',
  },
  en: {
    judul: 'Reset Staff Password',
    passwordBaru: 'New Password',
    konfirmasi: 'Confirm Password',
    terlaluPendek: 'Password must be at least 6 characters',
    tidakCocok: 'Passwords do not match',
  },
} satisfies TextDictionary;

interface ResetPasswordDialogProps {
  account: StaffAccount;
  onSave: (password: string) => Promise<unknown>;
  onClose: () => void;
}

export function ResetPasswordDialog({ account, onSave, onClose }: ResetPasswordDialogProps) {
  const t = useT(TEXTS);
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const [isShown, setShown] = useState(false);

  function problem() {
    if (password.length < SHORTEST_PASSWORD) return { field: 'new-password', text: t('terlaluPendek') };
    return password === repeated ? undefined : { field: 'new-password-again', text: t('tidakCocok') };
  }

  return (
    <FormDialog
      title={t('judul')}
      size="sm"
      problem={problem}
      onSave={() => onSave(password)}
      onClose={onClose}
    >
      <p className="text-body break-words">
        {account.name} <span className="text-ink-soft">({account.email})</span>
      </p>
      <NewPasswordField
        label={t('passwordBaru')}
        name="new-password"
        placeholder={t('passwordBaru')}
        autoFocus
        value={password}
        onChange={setPassword}
        isShown={isShown}
        onShow={setShown}
      />
      <NewPasswordField
        label={t('konfirmasi')}
        name="new-password-again"
        placeholder={t('konfirmasi')}
        value={repeated}
        onChange={setRepeated}
        isShown={isShown}
      />
    </FormDialog>
  );
}
