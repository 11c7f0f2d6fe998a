import { waLink } from '#customers/phoneNumber.ts';
import { WhatsAppLogo } from '#site/landing/WhatsAppLogo.tsx';

interface FloatingWhatsAppProps {
  /** Without one nobody could answer, and there is no button. */
  phone: string | null | undefined;
  brandName: string;
}

export function FloatingWhatsApp({ phone, brandName }: FloatingWhatsAppProps) {
  const chat = waLink(phone, `Halo ${brandName}, saya ingin bertanya soal aplikasi kasirnya.`);
  if (!chat) return null;
  return (
    <a
      href={chat}
      target="_blank"
      rel="noopener noreferrer"
      aria-label={`Chat admin ${brandName} via WhatsApp`}
      className="fixed right-4 bottom-2 z-50 mb-safe flex h-14 min-w-14 items-center justify-center gap-2 rounded-full border border-line bg-surface font-semibold shadow-raised hover:bg-surface-muted md:px-5"
    >
      <WhatsAppLogo className="size-8" />
      <span className="max-md:hidden">Chat Admin</span>
    </a>
  );
}
