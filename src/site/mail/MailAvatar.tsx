import { getInitials } from '#core/format.ts';
import { avatarColor } from '#site/mail/mail.ts';

export function MailAvatar({ name, colorOf }: { name: string; colorOf: string }) {
  return (
    <span
      aria-hidden
      style={{ backgroundColor: avatarColor(colorOf) }}
      className="flex size-10 shrink-0 items-center justify-center rounded-full text-small font-bold text-ink"
    >
      {getInitials(name)}
    </span>
  );
}
