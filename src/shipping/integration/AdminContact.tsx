import { DEFAULT_BRAND, useBrand } from '#core/brand.ts';
import { waLink } from '#customers/phoneNumber.ts';

/** Whom a store asks about the platform, with the number that answers. */
export function AdminContact() {
  const { brand, ready } = useBrand();
  const isOwnBrand = ready && brand.id !== DEFAULT_BRAND.id && brand.name !== DEFAULT_BRAND.name;
  const chat = waLink(brand.supportPhone);
  return (
    <>
      {isOwnBrand ? brand.name : 'platform'}
      {chat && (
        <>
          {' '}
          (
          <a
            href={chat}
            target="_blank"
            rel="noopener noreferrer"
            className="font-semibold text-accent underline"
          >
            {brand.supportPhone}
          </a>
          )
        </>
      )}
    </>
  );
}
