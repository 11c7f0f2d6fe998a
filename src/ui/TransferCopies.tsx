import { NoAnswer } from '#core/api.ts';
import { Button } from '#ui/Button.tsx';
import { copyText } from '#ui/copyText.ts';
import { HintBox } from '#ui/HintBox.tsx';

interface TransferCopiesProps {
  /** Missing where the seller has named no account. */
  accountNo?: string;
  /** Rupiah. */
  amount: number;
  /** Why the money should stay after all, such as a colleague who has paid it meanwhile. */
  hold: string | false | undefined;
  /** Notes that the money was sent. */
  write: { isPending: boolean; error: unknown };
}

/** For a transfer that is made by hand: buttons that copy its account number and amount, or a warning to let it be. */
export function TransferCopies({ accountNo, amount, hold, write }: TransferCopiesProps) {
  // After a lost answer it may have been this very write that decided it.
  const isOwnDoing = write.isPending || write.error instanceof NoAnswer;
  return (
    <>
      {hold && !isOwnDoing && <HintBox tone="danger">{hold}</HintBox>}
      {accountNo && (
        <div className="flex flex-wrap gap-2">
          <Button
            small
            icon="solar:copy-linear"
            onClick={() => void copyText(accountNo, 'Nomor rekening disalin')}
          >
            Salin no. rekening
          </Button>
          <Button
            small
            icon="solar:copy-linear"
            onClick={() => void copyText(String(amount), 'Nominal disalin')}
          >
            Salin nominal
          </Button>
        </div>
      )}
    </>
  );
}
