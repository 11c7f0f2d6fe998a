import { DashboardDesktop } from '#site/landing/pictures/DashboardDesktop.tsx';
import { DashboardPhone } from '#site/landing/pictures/DashboardPhone.tsx';
import { miniature } from '#site/landing/pictures/miniature.ts';
import { ShopDesktop } from '#site/landing/pictures/ShopDesktop.tsx';
import { ShopPhone } from '#site/landing/pictures/ShopPhone.tsx';

const PICTURES = {
  dashboard: { desktop: DashboardDesktop, phone: DashboardPhone },
  shop: { desktop: ShopDesktop, phone: ShopPhone },
};

export interface AppPictureProps {
  view: keyof typeof PICTURES;
  device: 'desktop' | 'phone';
}

/** A screen of the app, as large as the frame around it. */
export default function AppPicture({ view, device }: AppPictureProps) {
  const isWide = matchMedia('(min-width: 768px)').matches;
  const Picture = PICTURES[view][device];
  const screen = device === 'phone' ? 300 : isWide ? 1080 : 960;
  return (
    <div key={view} className="animate-fade-in" style={miniature(screen)}>
      <Picture />
    </div>
  );
}
