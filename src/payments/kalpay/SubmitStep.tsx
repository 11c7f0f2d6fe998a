import { buildChecklist } from '#payments/kalpay/registration.ts';
import type { KalpayMerchant } from '#payments/kalpay.ts';
import { Icon } from '#ui/Icon.tsx';

interface SubmitStepProps {
  /** With what was typed and is not stored yet. */
  merchant: KalpayMerchant;
  isAccepted: boolean;
  onAccept: (isAccepted: boolean) => void;
}

/** The last look at a registration: what it still lacks, and the terms. */
export function SubmitStep({ merchant, isAccepted, onAccept }: SubmitStepProps) {
  const missing = buildChecklist(merchant).filter(({ done }) => !done);
  return (
    <>
      {missing.length > 0 ? (
        <div className="rounded-control border border-line p-4">
          <h3 className="font-semibold">Yang masih kurang</h3>
          <ul className="mt-2 flex flex-col gap-1.5">
            {missing.map(({ key, label }) => (
              <li key={key} className="flex items-center gap-2">
                <Icon name="solar:close-circle-linear" className="text-danger" />
                {label}
              </li>
            ))}
          </ul>
        </div>
      ) : (
        <p className="flex items-center gap-2 font-semibold text-success">
          <Icon name="solar:check-circle-bold" />
          Semua data sudah lengkap.
        </p>
      )}
      <label className="flex min-h-11 items-center gap-3">
        <input
          type="checkbox"
          className="size-5 accent-accent"
          checked={isAccepted}
          onChange={(event) => onAccept(event.target.checked)}
        />
        <span>
          Saya menyetujui{' '}
          <a
            href="/pay/syarat"
            target="_blank"
            rel="noopener"
            className="font-semibold text-accent underline"
          >
            S&K Merchant KalPay
          </a>
        </span>
      </label>
    </>
  );
}
