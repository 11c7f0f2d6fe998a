import { cn } from '#core/cn.ts';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { KasAccount } from '#finance/kas.ts';
import { KasLink } from '#pos/payment/KasLink.tsx';
import { copyText } from '#ui/copyText.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    rekeningTujuan: 'Rekening Tujuan',
    rekeningToko: 'Rekening Toko',
    pilihAkun: 'Pilih akun kas tempat pembayaran ini disimpan.',
    belumAdaAkun: 'Belum ada akun kas bank/e-wallet.',
    tambahkan: 'Tambahkan di menu Kas.',
    gagalMemuat: 'Gagal memuat rekening',
    salin: 'Salin',
    nomorRekeningDisalin: 'Nomor rekening disalin',
    gagalMenyalin: 'Gagal menyalin',
    jumlahTransfer: 'Jumlah Transfer',
  },
  en: {
    rekeningTujuan: 'Destination Account',
    rekeningToko: 'Store Accounts',
    pilihAkun: 'Select the cash account where this payment will be recorded.',
    belumAdaAkun: 'No bank/e-wallet cash account found.',
    tambahkan: 'Add one in Cash.',
    gagalMemuat: 'Failed to load accounts',
    salin: 'Copy',
    nomorRekeningDisalin: 'Account number copied',
    gagalMenyalin: 'Copy failed',
    jumlahTransfer: 'Transfer Amount',
  },
} satisfies TextDictionary;

const PAGE_TEXTS = {
  id: TEXTS.id,
  en: {
    ...TEXTS.en,
    belumAdaAkun: 'No bank/e-wallet cash account yet.',
    tambahkan: 'Add one in the Cash menu.',
    gagalMenyalin: 'Failed to copy',
  },
} satisfies TextDictionary;

/** The letters in an account's circle: "Bank Central Asia (BCA)" is BCA, "Dana" is DANA. */
function lettersOf({ bankName, name }: KasAccount): string {
  const words = (bankName || name).replace(/\(.*/, '').trim().split(/\s+/);
  const letters = words.length > 1 ? words.map((word) => word[0]).join('') : words[0]!;
  return letters.slice(0, 4).toUpperCase() || '?';
}

interface TransferPaymentProps {
  due: number;
  accounts: KasAccount[];
  chosenId: string | null;
  onChoose: (id: string) => void;
  /** Given when the accounts could not be read. */
  onRetry?: () => void;
  isPage?: boolean;
}

/** The accounts that the customer may send the money to. */
export function TransferPayment(props: TransferPaymentProps) {
  const { due, accounts, chosenId, onChoose, onRetry, isPage } = props;
  const t = useT(isPage ? PAGE_TEXTS : TEXTS);
  const chosen = accounts.find(({ id }) => id === chosenId) ?? accounts[0];
  return (
    <>
      <h3 className="text-section">{t(isPage ? 'rekeningToko' : 'rekeningTujuan')}</h3>
      {!isPage && <p className="text-small text-ink-soft">{t('pilihAkun')}</p>}
      {onRetry && <ErrorState message={t('gagalMemuat')} onRetry={onRetry} />}
      {accounts.length === 0 && !onRetry && (
        <div className="mt-4 flex flex-col">
          <KasLink>
            {t('belumAdaAkun')} <span className="font-semibold underline">{t('tambahkan')}</span>
          </KasLink>
        </div>
      )}
      <ul className="mt-3 flex flex-col gap-2">
        {accounts.map((account) => (
          <AccountRow
            key={account.id}
            account={account}
            isChosen={account === chosen}
            onChoose={() => onChoose(account.id)}
            isPage={isPage}
          />
        ))}
      </ul>
      <p className="mt-auto flex items-baseline justify-between gap-2 pt-4">
        <span className="text-body text-ink-soft">{t('jumlahTransfer')}</span>
        <span className="numeric text-title">{formatRupiah(due)}</span>
      </p>
    </>
  );
}

interface AccountRowProps {
  account: KasAccount;
  isChosen: boolean;
  onChoose: () => void;
  isPage?: boolean;
}

function AccountRow({ account, isChosen, onChoose, isPage }: AccountRowProps) {
  const t = useT(isPage ? PAGE_TEXTS : TEXTS);
  const { name, type, bankName, accountNo, accountHolder } = account;

  return (
    <li
      className={cn(
        'flex items-center rounded-control border border-line',
        isChosen && 'border-accent bg-accent-soft',
      )}
    >
      <button
        type="button"
        aria-pressed={isChosen}
        onClick={onChoose}
        className="flex min-w-0 flex-1 items-center gap-3 p-3 text-left"
      >
        <span
          aria-hidden
          className={cn(
            'flex size-11 shrink-0 items-center justify-center rounded-full bg-surface-sunken text-caption font-bold text-ink-soft',
            isChosen && 'bg-accent text-on-accent',
          )}
        >
          {lettersOf(account)}
        </span>
        <span className="min-w-0">
          <span className="numeric block text-section break-all">{accountNo || '–'}</span>
          <span className="block truncate text-small text-ink-soft">a.n. {accountHolder || name}</span>
          <span className="block truncate text-caption text-ink-faint">
            {bankName && `${bankName} · `}
            {type === 'ewallet' ? 'E-Wallet' : 'Bank'}
          </span>
        </span>
      </button>
      {accountNo && (
        <button
          type="button"
          onClick={() => {
            // The customer is about to pay into it.
            if (isPage) onChoose();
            void copyText(accountNo.replace(/[\s-]/g, ''), t('nomorRekeningDisalin'), t('gagalMenyalin'));
          }}
          className="mr-1 flex h-11 shrink-0 items-center gap-1.5 rounded-control px-3 text-small font-semibold text-accent hover:bg-surface-sunken"
        >
          <Icon name="solar:copy-linear" className="size-4" />
          {t('salin')}
        </button>
      )}
    </li>
  );
}
