import { formatRupiahTight } from '#core/format.ts';
import { formatMoneyInput, parseMoneyDigits } from '#ui/cells/cellMoney.ts';
import { TextCell, type TextCellProps } from '#ui/cells/TextCell.tsx';

interface MoneyCellProps extends Omit<TextCellProps, 'value' | 'onCommit' | 'onType' | 'numeric' | 'format'> {
  value: number | null;
  /** Gets the typed amount, or null from a cell that was emptied; `false` puts the old amount back. */
  onCommit: (amount: number | null) => unknown;
  /** Gets the amount at every keystroke, and undefined when it was taken back. */
  onType?: (amount: number | undefined) => void;
}

/** A cell with an amount in rupiah, grouped while it is typed. */
export function MoneyCell({ value, onCommit, onType, ...cell }: MoneyCellProps) {
  return (
    <TextCell
      {...cell}
      numeric
      format={formatMoneyInput}
      value={value === null ? '' : formatRupiahTight(value)}
      onCommit={(text) => onCommit(/\d/.test(text) ? parseMoneyDigits(text) : null)}
      onType={onType && ((text) => onType(text === undefined ? undefined : parseMoneyDigits(text)))}
    />
  );
}
