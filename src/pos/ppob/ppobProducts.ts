import { toMobileNumber } from '#ppob/operators.ts';

/** What the cashier is asked for in a category of digital products; the same words in both languages. */
interface CategoryMeta {
  label: string;
  destLabel: string;
  placeholder: string;
  /** The destination is a mobile number. */
  phone: boolean;
}

const MOBILE = { destLabel: 'Nomor HP', placeholder: '0812 3456 7890', phone: true };

/** In the order in which the cashier sees them. */
const KNOWN: Record<string, CategoryMeta> = {
  PULSA: { label: 'Pulsa', ...MOBILE },
  'PAKET DATA': { label: 'Paket Data', ...MOBILE },
  PLN: {
    label: 'Token PLN',
    destLabel: 'Nomor meter / ID pelanggan',
    placeholder: 'Contoh 12345678901',
    phone: false,
  },
  TOPUP: { label: 'E-Wallet', ...MOBILE, destLabel: 'Nomor HP akun' },
  EMONEY: {
    label: 'Kartu E-Money',
    destLabel: 'Nomor kartu',
    placeholder: '16 digit nomor kartu',
    phone: false,
  },
};
const ORDER = Object.keys(KNOWN);

export function categoryMeta(category: string): CategoryMeta {
  if (Object.hasOwn(KNOWN, category)) return KNOWN[category]!;
  const label = category.charAt(0) + category.slice(1).toLowerCase();
  return { label, destLabel: 'Nomor tujuan', placeholder: 'Nomor tujuan', phone: false };
}

export function sortCategories(categories: string[]): string[] {
  const place = (category: string) => (ORDER.includes(category) ? ORDER.indexOf(category) : ORDER.length);
  return categories.toSorted((a, b) => place(a) - place(b) || a.localeCompare(b));
}

/** What is sent as the destination, or nothing while the typed text can't be one. */
export function destinationFrom(text: string, { phone }: CategoryMeta): string | undefined {
  const destination = phone ? toMobileNumber(text) : text.replace(/[\s-]/g, '');
  const isComplete = phone ? /^08\d{8,12}$/ : /^[\dA-Za-z.()_]{6,40}$/;
  return isComplete.test(destination) ? destination : undefined;
}
