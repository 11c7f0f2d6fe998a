import { DashboardDesktop } from '#site/landing/pictures/DashboardDesktop.tsx';
import { DashboardPhone } from '#site/landing/pictures/DashboardPhone.tsx';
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
  const Picture = PICTURES[view][device];
  return (
    <div
      key={view}
      className={`miniature animate-fade-in ${device === 'phone' ? '[--screen:300]' : '[--screen:700] md:[--screen:1080]'}`}
    >
      <Picture />
    </div>
  );
}
