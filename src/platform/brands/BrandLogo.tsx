import type { WhiteLabelClient } from '#partners/whiteLabel.ts';
import { Initials } from '#ui/Initials.tsx';

export function BrandLogo({ logoUrl, name }: Pick<WhiteLabelClient, 'logoUrl' | 'name'>) {
  if (!logoUrl) return <Initials name={name} />;
  return <img src={logoUrl} alt="" className="size-9 shrink-0 rounded-control object-contain" />;
}
