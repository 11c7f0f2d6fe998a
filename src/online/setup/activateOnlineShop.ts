import { onlineSettingsApi } from '#online/onlineSettings.ts';
import { type Opening, openingAddress, openingSettings } from '#online/setup/opening.ts';
import { slugify } from '#online/setup/shopAddress.ts';
import { storeSettingsApi } from '#settings/storeSettings.ts';
import { onlineShippingApi } from '#shipping/shipping.ts';
import { shippingAddressesApi } from '#shipping/shippingAddresses.ts';

/**
 * Opens the shop, one write after the other; where one fails, all can be sent again. Gives what was
 * stored. A logo that can't be sent is no reason to stay closed.
 */
export async function activateOnlineShop(
  opening: Opening,
  storedSlug: string | undefined,
  onLogoFailed: () => void,
) {
  const slug = slugify(opening.slug);
  if (slug !== storedSlug) await storeSettingsApi.updateProfile({ slug });
  const logoUrl = opening.logo && (await uploadLogo(opening.logo).catch(onLogoFailed));
  const settings = openingSettings(opening, logoUrl || undefined);
  await onlineSettingsApi.upsert(settings);
  await onlineShippingApi.setOrigin(String(opening.destination!.id));
  await shippingAddressesApi.create(openingAddress(opening));
  return settings;
}

async function uploadLogo(dataUrl: string): Promise<string> {
  const logo = await (await fetch(dataUrl)).blob();
  return (await onlineSettingsApi.uploadLogo(logo)).imageUrl;
}
