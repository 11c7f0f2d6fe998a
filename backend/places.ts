/** A handful of real places, enough to search, to measure distances and to price deliveries. */
const rows = [
  ['31001', 'Depok', 'Pancoran Mas', 'Depok', 'Jawa Barat', '16431', -6.4025, 106.8183],
  ['31002', 'Beji', 'Beji', 'Depok', 'Jawa Barat', '16421', -6.3728, 106.8169],
  ['31003', 'Mekarjaya', 'Sukmajaya', 'Depok', 'Jawa Barat', '16411', -6.3891, 106.8432],
  ['31004', 'Pejaten Timur', 'Pasar Minggu', 'Jakarta Selatan', 'DKI Jakarta', '12510', -6.2846, 106.8459],
  ['31005', 'Menteng', 'Menteng', 'Jakarta Pusat', 'DKI Jakarta', '10310', -6.1953, 106.8349],
  ['31006', 'Babakan', 'Bogor Tengah', 'Bogor', 'Jawa Barat', '16128', -6.5925, 106.8069],
  ['31007', 'Citarum', 'Bandung Wetan', 'Bandung', 'Jawa Barat', '40115', -6.9034, 107.6181],
  ['31008', 'Gubeng', 'Gubeng', 'Surabaya', 'Jawa Timur', '60281', -7.2734, 112.7516],
  ['31009', 'Caturtunggal', 'Depok', 'Sleman', 'DI Yogyakarta', '55281', -7.7765, 110.3895],
  ['31010', 'Petisah Tengah', 'Medan Petisah', 'Medan', 'Sumatera Utara', '20112', 3.5903, 98.6649],
  ['31011', 'Tebet Barat', 'Tebet', 'Jakarta Selatan', 'DKI Jakarta', '12810', -6.2365, 106.8486],
] as const;

export const PLACES = rows.map(
  ([id, subdistrictName, districtName, cityName, provinceName, zipCode, lat, lng]) => ({
    id,
    subdistrictName,
    districtName,
    cityName,
    provinceName,
    zipCode,
    lat,
    lng,
    label: `${subdistrictName}, ${districtName}, ${cityName}, ${provinceName} ${zipCode}`,
  }),
);

export interface Point {
  lat: number;
  lng: number;
}

/** Kilometres by road, taken as a third more than the straight line. */
export function distance(from: Point, to: Point): number {
  const rad = (degrees: number) => (degrees * Math.PI) / 180;
  const half = (a: number, b: number) => Math.sin(rad(b - a) / 2) ** 2;
  const arc =
    half(from.lat, to.lat) + Math.cos(rad(from.lat)) * Math.cos(rad(to.lat)) * half(from.lng, to.lng);
  return Math.round(12_742 * Math.asin(Math.sqrt(arc)) * 1.33 * 10) / 10;
}

export function nearest(point: Point) {
  return PLACES.reduce((best, place) => (distance(point, place) < distance(point, best) ? place : best));
}
