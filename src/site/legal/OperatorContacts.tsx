import { buildSettings } from '#core/buildSettings.ts';

/** How to reach whoever operates the platform; nothing when no contact is set. */
export function OperatorContacts() {
  const { email, phone } = buildSettings.operator;
  if (!email && !phone) return null;
  return (
    <ul className="mt-3 space-y-1">
      {email && (
        <li>
          Email: <a href={`mailto:${email}`}>{email}</a>
        </li>
      )}
      {phone && (
        <li>
          Telepon: <a href={`tel:${phone.replace(/[^\d+]/g, '')}`}>{phone}</a>
        </li>
      )}
    </ul>
  );
}
