import { BASE_URL } from '#core/api.ts';

export type MapComponent = typeof import('leaflet');

/** Loads with the first map that is shown; a failed load is tried again with the next one. */
export async function loadMapComponent(): Promise<MapComponent> {
  try {
    const [component] = await Promise.all([import('leaflet'), import('leaflet/dist/leaflet.css')]);
    return component;
  } catch {
    throw new Error('Gagal memuat peta');
  }
}

/** The backend fetches the pictures: the map's visitors stay unknown to the outside service. */
export const TILES = {
  url: `${BASE_URL}/online/maps/osm-tile/{z}/{x}/{y}.png`,
  options: { maxZoom: 19, attribution: '© OpenStreetMap' },
};
