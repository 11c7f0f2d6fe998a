/** A new store with the documents that its owner sent, for the operators to decide on. */
export interface StoreVerification {
  id: string;
  name: string;
  category: string;
  city: string;
  ownerName: string;
  email: string;
  phone: string;
  submittedAt: string;
  /** Names of the documents. */
  docs: string[];
  status: 'pending' | 'approved' | 'rejected';
  note?: string | null;
}

export interface VerificationQueue {
  data: StoreVerification[];
  /** As the backend counts them. */
  counts?: Record<StoreVerification['status'], number>;
}
