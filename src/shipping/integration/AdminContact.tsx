import { DEFAULT_BRAND, useBrand } from '#core/brand.ts';

/** Whom a store asks about the platform, with the number that answers. */
export function AdminContact() {
  const { brand, ready } = useBrand();
  const isOwnBrand = ready && brand.id !== DEFAULT_BRAND.id && brand.name !== DEFAULT_BRAND.name;
  return (
    <>
      {isOwnBrand ? brand.name : 'platform'}
      {brand.supportPhone && (
        <>
          {' '}
          (
          <a
            href={`https://wa.me/${brand.supportPhone.replace(/\D/g, '')}`}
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
