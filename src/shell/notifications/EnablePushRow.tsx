import { type PushTexts, useEnablePush } from '#shell/notifications/useEnablePush.ts';
import { Button } from '#ui/Button.tsx';

/** Offers push messages on this device, or says why the browser holds them back. */
export function EnablePushRow({ texts }: { texts?: PushTexts }) {
  const { permission, busy, enable, t } = useEnablePush(texts);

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
