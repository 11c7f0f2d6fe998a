import { useState } from 'react';
import { useNavigate } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import type { Account } from '#core/tokens.ts';
import { pageAfterSignIn } from '#signIn/landing.ts';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { Initials } from '#ui/Initials.tsx';

const TEXTS = {
  id: {
    lanjut: 'Atau lanjutkan sebagai',
    berakhir: 'Sesi berakhir. Masuk lagi.',
    hapus: 'Hapus {name} dari perangkat ini',
  },
  en: {
    lanjut: 'Or continue as',
    berakhir: 'Session ended. Sign in again.',
    hapus: 'Remove {name} from this device',
  },
} satisfies TextDictionary;

/** The other accounts of this device: one press, without a password, as long as their sign-in lasts. */
export function SavedAccounts({ onSignIn }: { onSignIn: (email: string) => void }) {
  const t = useT(TEXTS);
  const { user, accounts, switchAccount, forgetAccount } = useAuth();
  const navigate = useNavigate();
  const [chosen, setChosen] = useState<string>();

  async function choose({ id, email, isOver }: Account) {
    // Signed in again in another tab.
    if (user?.id === id) return navigate(pageAfterSignIn(user), { replace: true });
    setChosen(id);
    if (isOver || !(await switchAccount(id))) {
      onSignIn(email);
      // Only the password is missing.
      document.querySelector<HTMLInputElement>('[autocomplete=current-password]')?.focus();
    }
    setChosen(undefined);
  }
  return (
    <section className="mt-6">
      <h2 className="text-small text-ink-soft">{t('lanjut')}</h2>
      <ul className="mt-2 divide-y divide-line rounded-card border border-line">
        {accounts.map((account) => (
          <li key={account.id} className="flex items-center">
            <button
              type="button"
              disabled={chosen !== undefined}
              onClick={() => void choose(account)}
              className="flex min-h-14 min-w-0 flex-1 items-center gap-3 px-3 py-2 text-left text-body hover:bg-surface-muted disabled:opacity-60"
            >
              <Initials name={account.name} />
              <span className="min-w-0 flex-1">
                <span className="block truncate font-semibold">{account.name}</span>
                <span className="block truncate text-small text-ink-soft">
                  {account.isOver ? t('berakhir') : (account.storeName ?? account.email)}
                </span>
              </span>
              {!account.isOver && (
                <Icon name="solar:alt-arrow-right-linear" className="size-4 text-ink-faint" />
              )}
            </button>
            {account.isOver && (
              <IconButton
                icon="solar:close-circle-linear"
                label={t('hapus', { name: account.name })}
                onClick={() => forgetAccount(account.id)}
              />
            )}
          </li>
        ))}
      </ul>
    </section>
  );
}
