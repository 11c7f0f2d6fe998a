import { buildSettings } from '#core/buildSettings.ts';
import { telLink } from '#customers/phoneNumber.ts';
import { textLinkClass } from '#site/legal/LegalFrame.tsx';

/** How to reach whoever operates the platform; nothing when no contact is set. */
export function OperatorContacts() {
  const { email, phone } = buildSettings.operator;
  if (!email && !phone) return null;
  return (
    <ul className="mt-3 ">
      {email && (
        <li>
          Email:{' '}
          <a href={`mailto:${email}`} className={textLinkClass}>
            {email}
          </a>
        </li>
      )}
      {phone && (
        <li>
          Telepon:{' '}
          <a href={telLink(phone)} className={textLinkClass}>
            {phone}
          </a>
        </li>
      )}
    </ul>
  );
}
