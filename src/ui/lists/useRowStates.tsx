import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';
import type { ListScreenProps } from '#ui/lists/listScreenProps.ts';
import type { ListCard } from '#ui/lists/listTypes.ts';
import { RowSwitch } from '#ui/lists/RowSwitch.tsx';

const TEXTS = {
  id: { statusHeader: 'STATUS', status: 'Status {name}', nonaktif: 'Nonaktif' },
  en: { nonaktif: 'Inactive' },
} satisfies TextDictionary;

/** The page's columns and cards. Where rows are switched on and off, they have the switch, or a badge for what is off. */
export function useRowStates<Row, Filter extends string>(
  { columns, card, onOff, isFixed, rowName }: ListScreenProps<Row, Filter>,
  rowKey: (row: Row) => string,
): Pick<ListScreenProps<Row, Filter>, 'columns' | 'card'> {
  const t = useT(TEXTS);
  if (!onOff) return { columns, card };
  const { isOn, write, onCard } = onOff;

  const control = (row: Row) => (
    <RowSwitch
      id={rowKey(row)}
      isOn={isOn(row)}
      isFixed={isFixed?.(row)}
      label={t('status', { name: rowName(row) })}
      write={write}
    />
  );
  function withControl(row: Row): ListCard {
    const own = card(row);
    const controls = (
      <span className="flex items-center">
        {own.control}
        {control(row)}
      </span>
    );
    return { ...own, control: controls };
  }
  function withBadge(row: Row): ListCard {
    const own = card(row);
    if (isOn(row)) return own;
    const badges = (
      <>
        {own.badges}
        <Badge label={t('nonaktif')} />
      </>
    );
    return { ...own, badges };
  }
  return {
    columns: columns && [...columns, { head: t('statusHeader'), cell: control }],
    card: onCard ? withControl : withBadge,
  };
}
