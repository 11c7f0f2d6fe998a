import { useEffect } from 'react';
import { useT } from '#core/lang.tsx';
import type { RegisterForm } from '#signIn/RegisterOwnerForm.tsx';
import { REGISTER_TEXTS } from '#signIn/registerTexts.ts';
import { Button } from '#ui/Button.tsx';
import { Illustration } from '#ui/Illustration.tsx';

/** A full load: the session begins with the new owner's tokens. No step back leads to the welcome. */
const openDashboard = () => location.replace('/dashboard');

export function RegisterDone({ form }: { form: RegisterForm }) {
  const t = useT(REGISTER_TEXTS);

  useEffect(() => {
    const timer = setTimeout(openDashboard, 3000);
    return () => clearTimeout(timer);
  }, []);

  return (
    <div className="flex flex-col items-center text-center">
      <Illustration name="success" className="w-40 text-success" />
      <h2 className="mt-3 text-title">{t('akunBerhasil')}</h2>
      <p className="mt-2 break-words">
        {t('selamatDatang', { ownerName: form.ownerName || 'Owner' })}
        <br />
        {t('tokoSiap', { storeName: form.storeName })}
      </p>
      <p className="mt-3 text-small text-ink-soft">{t('langkahBerikut')}</p>
      <Button look="primary" onClick={openDashboard} className="mt-5 w-full">
        {t('masukDashboard')}
      </Button>
    </div>
  );
}
