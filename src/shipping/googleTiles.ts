import type { GridLayer } from 'leaflet';

const MAPS_SCRIPT = 'https://maps.googleapis.com/maps/api/js';
/** The script goes on setting itself up after it has loaded. */
const SET_UP_MS = 80;

interface MapsWindow {
  google?: { maps?: object };
  /** Called by the script when it refuses the key. */
  gm_authFailure?: () => void;
}

/** The page holds one script, for one key. */
let loaded: { key: string; script: Promise<void> } | undefined;

function addScript(key: string): Promise<void> {
  const page = window as MapsWindow;
  return new Promise((resolve, reject) => {
    const fail = () => reject(new Error('Google Maps'));
    page.gm_authFailure = fail;
    const script = document.createElement('script');
    script.src = `${MAPS_SCRIPT}?key=${encodeURIComponent(key)}`;
    script.onload = () => setTimeout(() => (page.google?.maps ? resolve() : fail()), SET_UP_MS);
    script.onerror = () => {
      script.remove();
      fail();
    };
    document.head.append(script);
  });
}

/** A layer of Google's street map. Fails when Google can't be reached or refuses the key. */
export async function loadGoogleTiles(key: string): Promise<GridLayer> {
  if (loaded?.key !== key) loaded = { key, script: addScript(key) };
  const { script } = loaded;
  try {
    const [{ default: GoogleLayer }] = await Promise.all([
      import('leaflet.gridlayer.googlemutant/src/Leaflet.GoogleMutant.mjs'),
      script,
    ]);
    return new GoogleLayer({ type: 'roadmap', maxZoom: 19 });
  } catch (failure) {
    if (loaded?.script === script) loaded = undefined;
    throw failure;
  }
}
