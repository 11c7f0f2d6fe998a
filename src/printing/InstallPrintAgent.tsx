import { useT } from '#core/lang.tsx';
import { QZ_INSTALLER_URL } from '#printing/printAgent.ts';
import { webPrinterCardTexts } from '#printing/webPrinterCardTexts.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

/** How this computer gets the print agent. */
export function InstallPrintAgent({ onRetry }: { onRetry: () => void }) {
  const t = useT(webPrinterCardTexts);
  return (
    <div className="flex flex-col items-start gap-3 rounded-control bg-warning-soft p-4">
      <p className="text-small pointer-fine:hidden">
        <WithBold text={t('diHp')} />
      </p>
      <div>
        <h3 className="text-body font-semibold">{t('appBelumTerpasang')}</h3>
        <p className="text-small text-ink-soft">{t('deskripsiBelumTerpasang')}</p>
      </div>
      {QZ_INSTALLER_URL ? (
        <>
          <a href={QZ_INSTALLER_URL} download className={buttonClass('secondary')}>
            <Icon name="solar:download-minimalistic-linear" />
            {t('tombolPasang')}
          </a>
          <div className="text-small">
            <p className="font-semibold">{t('judulCaraPasang')}</p>
            <ol className="mt-1 list-decimal pl-5 text-ink-soft">
              {(['langkah1', 'langkah2', 'langkah3'] as const).map((step) => (
                <li key={step}>
                  <WithBold text={t(step)} />
                </li>
              ))}
            </ol>
          </div>
          <p className="text-small">{t('setelahTerpasang')}</p>
        </>
      ) : (
        <p className="text-small">{t('tanpaPengunduh')}</p>
      )}
      <Button look="ghost" className="-mx-4 -my-2" onClick={onRetry}>
        {t('sudahDipasang')}
      </Button>
    </div>
  );
}

function WithBold({ text }: { text: string }) {
  return text.split('*').map((part, index) => (index % 2 ? <b key={part}>{part}</b> : part));
}
