import type { PpobSourcing } from '#ppob/catalog/ppobCatalog.ts';
import { channelName, type PpobChannel } from '#ppob/catalog/ppobChannels.ts';
import { Badge, type BadgeVariant } from '#ui/Badge.tsx';

const TONES: Record<string, BadgeVariant> = { maxtop: 'info', digiflazz: 'warning' };

interface ChannelBadgeProps {
  channels: PpobChannel[];
  offer: Pick<PpobSourcing, 'channelSlug' | 'providerSlug'>;
}

/** Whom an offer is from, in the colour of its connector. */
export function ChannelBadge({ channels, offer }: ChannelBadgeProps) {
  return <Badge variant={TONES[offer.providerSlug]} label={channelName(channels, offer)} />;
}
