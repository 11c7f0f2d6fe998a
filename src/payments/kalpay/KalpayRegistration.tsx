import { KalpayRegistrationSummary } from '#payments/kalpay/KalpayRegistrationSummary.tsx';
import { KalpayRegistrationWizard } from '#payments/kalpay/KalpayRegistrationWizard.tsx';
import type { KalpayMerchant } from '#payments/kalpay.ts';

/** Once it was sent, a registration can only be read, unless it was sent back. */
export function KalpayRegistration({ merchant }: { merchant: KalpayMerchant }) {
  return ['belum_daftar', 'draf', 'ditolak'].includes(merchant.status) ? (
    <KalpayRegistrationWizard merchant={merchant} />
  ) : (
    <KalpayRegistrationSummary merchant={merchant} />
  );
}
