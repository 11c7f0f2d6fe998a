import { apiFetch, apiSend, apiUpload, qs } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';
import type { BadgeVariant } from '#ui/Badge.tsx';

export type EntityType = 'perorangan' | 'badan_usaha' | 'yayasan';
export type MerchantStatus = 'belum_daftar' | 'draf' | 'diajukan' | 'disetujui' | 'ditolak' | 'dibekukan';
export type PayoutStatus = 'diajukan' | 'dibayar' | 'ditolak';

export interface BankAccount {
  /** One of `BANKS`. */
  bankCode: string;
  bankAccountNo: string;
  bankAccountName: string;
}

/** What a store tells about itself to become a merchant. */
export interface Registration extends BankAccount {
  entityType: EntityType;
  legalName: string;
  nik: string;
  npwp: string;
  nib: string;
  address: string;
  /** One of `CATEGORY_OPTIONS`. */
  category: string;
  websiteUrl: string;
  phone: string;
}

export interface StoredDocument {
  name: string;
  /** In bytes. */
  size: number;
  contentType: string;
}

export interface KalpayBalance {
  available: number;
  /** Held until the bank has settled it. */
  pending: number;
}

/** A store's registration with KalPay, of which there is one. */
export interface KalpayMerchant extends Partial<Registration> {
  status: MerchantStatus;
  /** By their type; absent before the first save, like the two lists. */
  documents?: Partial<Record<string, StoredDocument>>;
  requiredDocs?: string[];
  optionalDocs?: string[];
  /** What the operators wrote when they rejected or suspended it. */
  reviewNote?: string | null;
  /** Asked for and waiting to be reviewed. */
  pendingBank?: BankAccount | null;
  payoutHoldUntil?: string | null;
  balance: KalpayBalance;
  config: {
    /** Off: stores can register, but buyers can't pay. */
    enabled: boolean;
    vaFee: Record<string, number>;
    qrisFeePct: number;
    payoutFee: number;
    minPayout: number;
  };
}

export interface KalpayLedgerEntry {
  id: string;
  category: string;
  direction: 'in' | 'out';
  amount: number;
  refType: string;
  refId: string;
  /** A bank's code for its virtual accounts, or "qris". */
  channel?: string | null;
  availableAt: string;
  createdAt: string;
}

/** The balance comes with the movements: staff may see it, but not the registration. */
interface KalpayLedgerPage {
  data: KalpayLedgerEntry[];
  total: number;
  balance: KalpayBalance;
}

export interface KalpayPayout extends BankAccount {
  id: string;
  /** Taken from the balance; the account gets it without the fee. */
  amount: number;
  fee: number;
  status: PayoutStatus;
  requestedAt: string;
  rejectReason?: string | null;
  hasProof: boolean;
}

const PATH = '/store/kalpay';
export const LEDGER_PAGE_SIZE = 20;

export const kalpayApi = {
  getMine: () => apiFetch<KalpayMerchant>(PATH),
  saveDraft: (fields: Partial<Registration>) => apiSend('PUT', PATH, fields),
  uploadDoc: (docType: string, file: File) => apiUpload('POST', kalpayApi.docUrl(docType), { file }),
  docUrl: (docType: string) => `${PATH}/documents/${docType}`,
  submit: () => sendOnce('POST', `${PATH}/submit`, { acceptTerms: true }),
  requestBank: (account: BankAccount & { password: string }) => sendOnce('POST', `${PATH}/bank`, account),
  entries: (page = 1, limit = LEDGER_PAGE_SIZE) =>
    apiFetch<KalpayLedgerPage>(`${PATH}/entries${qs({ page, limit })}`),
  payouts: () => apiFetch<KalpayPayout[]>(`${PATH}/payouts`),
  /** However often it has to be sent, the money leaves once. */
  requestPayout: (amount: number, password: string) =>
    sendOnce<KalpayPayout>('POST', `${PATH}/payouts`, { amount, password }),
  payoutProofUrl: (id: string) => `${PATH}/payouts/${id}/proof`,
};

/** In the order in which they are offered. */
export const BANKS: Record<string, string> = {
  bca: 'BCA',
  bni: 'BNI',
  bri: 'BRI',
  mandiri: 'Mandiri',
  bsi: 'BSI',
  cimb: 'CIMB Niaga',
  permata: 'Permata',
  danamon: 'Danamon',
  btn: 'BTN',
  ocbc: 'OCBC NISP',
  maybank: 'Maybank',
  jago: 'Jago',
  seabank: 'SeaBank',
  lainnya: 'Bank lainnya',
};

export const bankName = (code = '') => (Object.hasOwn(BANKS, code) ? BANKS[code]! : code.toUpperCase());

/** Where money goes, in full: "BCA · 1230004567 · Siti Rahmawati". */
export const accountText = ({ bankCode, bankAccountNo, bankAccountName }: Partial<BankAccount>) =>
  [bankName(bankCode), bankAccountNo, bankAccountName].join(' · ');

export const ENTITY_LABELS: Record<EntityType, string> = {
  perorangan: 'Perorangan',
  badan_usaha: 'Badan Usaha',
  yayasan: 'Yayasan',
};

interface Look {
  label: string;
  tone: BadgeVariant;
}

export const LEDGER_CATEGORY: Record<string, Look> = {
  payment: { label: 'Pembayaran masuk', tone: 'success' },
  fee: { label: 'Biaya KalPay', tone: 'neutral' },
  payout: { label: 'Pencairan', tone: 'info' },
  payout_return: { label: 'Pencairan dikembalikan', tone: 'warning' },
  adjustment: { label: 'Penyesuaian', tone: 'neutral' },
};

export const MERCHANT_STATUS: Record<MerchantStatus, Look> = {
  belum_daftar: { label: 'Belum daftar', tone: 'neutral' },
  draf: { label: 'Draf', tone: 'neutral' },
  diajukan: { label: 'Menunggu review', tone: 'warning' },
  disetujui: { label: 'Aktif', tone: 'success' },
  ditolak: { label: 'Ditolak', tone: 'danger' },
  dibekukan: { label: 'Dibekukan', tone: 'danger' },
};

export const PAYOUT_STATUS: Record<PayoutStatus, Look> = {
  diajukan: { label: 'Diajukan', tone: 'warning' },
  dibayar: { label: 'Sudah ditransfer', tone: 'success' },
  ditolak: { label: 'Ditolak', tone: 'danger' },
};
