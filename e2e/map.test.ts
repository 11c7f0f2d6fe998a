import { journey } from './journey.ts';
import { untilLive } from './session.ts';

/** Google's script, as far as the map asks for it, with streets that never come. */
const SCRIPT = `google = { maps: {
  Map: class { __gm = {}; setCenter() {} setZoom() {} getZoom() {} },
  LatLng: class {},
  event: { addListenerOnce() {}, clearListeners() {} },
} };`;

journey("a map that Google's streets never reach shows the shop's own", async ({ openApp }) => {
  const page = await openApp('/pos', { as: 'owner' });
  await page.route('**/online/maps/tile-provider', (route) =>
    route.fulfill({ json: { success: true, data: { provider: 'google', key: 'kunci' } } }),
  );
  await page.route('https://maps.googleapis.com/**', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: SCRIPT }),
  );
  await page.goto('/pos/shipping');
  await untilLive(page);
  await page.getByText('Peta cadangan (OpenStreetMap)').waitFor();
  await page.locator('img[src*="osm-tile"]').first().waitFor();
});
