import { type TextDictionary, useT } from '#core/lang.tsx';
import { useOtaUpdate } from '#shell/useOtaUpdate.ts';
import { Button } from '#ui/Button.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: { otaMengunduh: 'Mengunduh…', otaGagal: 'Gagal mengunduh pembaruan' },
  en: { otaMengunduh: 'Downloading…', otaGagal: 'Failed to download update' },
} satisfies TextDictionary;

/** Fetches the newer screens of the phone app, and says how it ended. */
export function DownloadUpdate({ label, doneText }: { label: string; doneText: string }) {
  const t = useT(TEXTS);
  const { downloading, downloadPercent, download } = useOtaUpdate();
  const percent = Math.round(downloadPercent ?? 0);

  async function start() {
    const result = await download();
    if (result?.status === 'diunduh') toast.success(doneText);
    if (result?.status === 'gagal') toast.error(result.pesan || t('otaGagal'));
  }

  return (
    <>
      <Button small onClick={start} disabled={downloading} className="numeric mt-2">
        {downloading ? `${t('otaMengunduh')} ${percent}%` : label}
      </Button>
      {downloading && <progress value={percent} max={100} className="mt-2 block h-1 w-full accent-accent" />}
    </>
  );
}
