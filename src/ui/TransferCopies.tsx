import { Button } from '#ui/Button.tsx';
import { copyText } from '#ui/copyText.ts';

interface TransferCopiesProps {
  accountNo: string;
  /** Rupiah. */
  amount: number;
}

/** Buttons that copy the account number and the amount of a transfer that is made by hand. */
export function TransferCopies({ accountNo, amount }: TransferCopiesProps) {
  return (
    <div className="flex flex-wrap gap-2">
      <Button
        small
        icon="solar:copy-linear"
        onClick={() => void copyText(accountNo, 'Nomor rekening disalin')}
      >
        Salin no. rekening
      </Button>
      <Button small icon="solar:copy-linear" onClick={() => void copyText(String(amount), 'Nominal disalin')}>
        Salin nominal
      </Button>
    </div>
  );
}
