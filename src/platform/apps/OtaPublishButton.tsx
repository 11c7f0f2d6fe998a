import { useOtaPublish } from '#platform/apps/useOtaPublish.ts';
import { Button } from '#ui/Button.tsx';

interface OtaPublishButtonProps {
  target: 'shop' | 'admin';
  channelKey: string;
  disabled: boolean;
}

/** Sends the newest screens to the installed apps of one channel. */
export function OtaPublishButton({ target, channelKey, disabled }: OtaPublishButtonProps) {
  const { publish, isBusy } = useOtaPublish();
  const isPublishing = isBusy(channelKey);
  return (
    <Button
      small
      icon="solar:cloud-upload-linear"
      title="Kirim bundle web terbaru ke aplikasi yang sudah terpasang (tanpa rebuild / Play Store)"
      disabled={disabled}
      busy={isPublishing}
      onClick={() => void publish(target, channelKey)}
    >
      {isPublishing ? 'Publish…' : 'Publish Update'}
    </Button>
  );
}
