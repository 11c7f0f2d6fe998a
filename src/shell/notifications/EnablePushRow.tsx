import { useState } from 'react';
import { useT } from '#core/lang.tsx';
import { NOTIFICATION_TEXTS } from '#shell/notifications/notificationTexts.ts';
import { enablePush, webPermission } from '#shell/notifications/push.ts';
import { Button } from '#ui/Button.tsx';
import { toast } from '#ui/toast.ts';

/** Offers push messages on this device, or says why the browser holds them back. */
export function EnablePushRow() {
  const t = useT(NOTIFICATION_TEXTS);
  const [permission, setPermission] = useState(webPermission);
  const [busy, setBusy] = useState(false);

  async function enable() {
    setBusy(true);
    const result = await enablePush();
    setPermission(webPermission());
    setBusy(false);
    if (result === 'granted') toast.success(t('toastDiaktifkan'));
    else toast.error(t(result === 'denied' ? 'toastDitolak' : 'toastTakDukung'));
  }

  if (permission === 'denied')
    return (
      <p className="rounded-control bg-surface-muted px-3 py-2 text-small text-ink-soft">{t('diblokir')}</p>
    );
  if (permission !== 'default') return null;
  return (
    <Button icon="solar:bell-bing-bold-duotone" busy={busy} onClick={enable} className="mb-2 w-full">
      {t(busy ? 'mengaktifkan' : 'aktifkanPerangkat')}
    </Button>
  );
}
