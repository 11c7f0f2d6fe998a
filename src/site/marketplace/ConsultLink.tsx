import { buildSettings } from '#core/buildSettings.ts';
import { waLink } from '#customers/phoneNumber.ts';

const { salesWhatsapp, salesEmail } = buildSettings.operator;

export const CONSULT_CHAT = waLink(
  salesWhatsapp,
  'Halo, saya ingin konsultasi soal membuka marketplace sendiri.',
);

export const CONSULT_MAIL =
  salesEmail && `mailto:${salesEmail}?subject=${encodeURIComponent('Konsultasi marketplace')}`;

interface ConsultLinkProps {
  label: string;
  className: string;
}

/** Opens the chat with the operator's sales people, else a mail to them. Without either there is no link. */
export function ConsultLink({ label, className }: ConsultLinkProps) {
  if (CONSULT_CHAT)
    return (
      <a href={CONSULT_CHAT} target="_blank" rel="noopener noreferrer" className={className}>
        {label}
      </a>
    );
  if (!CONSULT_MAIL) return null;
  return (
    <a href={CONSULT_MAIL} className={className}>
      {label}
    </a>
  );
}
