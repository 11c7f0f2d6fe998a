import { buildSettings } from '#core/buildSettings.ts';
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
          <a href={`tel:${phone.replace(/[^\d+]/g, '')}`} className={textLinkClass}>
            {phone}
          </a>
        </li>
      )}
    </ul>
  );
}
