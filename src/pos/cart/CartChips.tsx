import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { useT } from '#core/lang.tsx';
import { ORDER_TYPE_META, type PosCartAction, type PosCartState } from '#pos/cart/cart.ts';
import { CART_TEXTS } from '#pos/cart/cartTexts.ts';
import { ORDER_TYPE_ICONS } from '#pos/cart/orderTypeIcons.ts';
import type { OrderType } from '#pricing/unitPrice.ts';
import { Icon } from '#ui/Icon.tsx';
import { MenuButton } from '#ui/overlays/MenuButton.tsx';

const CHIP =
  'relative flex h-9 min-w-0 items-center gap-1.5 rounded-full px-3 text-small font-medium after:absolute after:-inset-y-1 after:inset-x-0';
const UNSET = `${CHIP} border border-dashed border-ink-faint text-ink-soft hover:bg-surface-muted`;

interface ChipProps {
  /** The cross that takes the choice back. */
  clearLabel: string;
  onClear: () => void;
  children: ReactNode;
}

/** A choice that was made, with its cross. */
function SetChip({ clearLabel, onClear, children }: ChipProps) {
  return (
    <span className="flex h-9 min-w-0 items-center rounded-full bg-surface-sunken">
      {children}
      <button
        type="button"
        aria-label={clearLabel}
        onClick={onClear}
        className="relative flex h-9 w-8 shrink-0 items-center justify-center rounded-full text-ink-faint after:absolute after:-inset-y-1 after:-right-1 after:left-0 hover:text-danger"
      >
        <Icon name="solar:close-circle-linear" className="size-4" />
      </button>
    </span>
  );
}

interface CartChipsProps {
  cart: PosCartState;
  enabledOrderTypes: OrderType[];
  dispatch: (action: PosCartAction) => void;
  onTablePicker: () => void;
  onCustomerPicker: () => void;
  onClearCustomer: () => void;
}

/** Who the bill is for, and how it leaves the shop. */
export function CartChips(props: CartChipsProps) {
  const { cart, enabledOrderTypes, dispatch, onTablePicker, onCustomerPicker, onClearCustomer } = props;
  const t = useT(CART_TEXTS);
  const { orderType, tableName, customerName } = cart;
  const current = ORDER_TYPE_META.find(({ value }) => value === orderType);
  const entries = ORDER_TYPE_META.filter(({ value }) => enabledOrderTypes.includes(value)).map(
    ({ value, label }) => ({
      label,
      icon: ORDER_TYPE_ICONS[value],
      isChosen: value === orderType,
      onClick: () => dispatch({ type: 'SET_ORDER_TYPE', orderType: value }),
    }),
  );

  return (
    <div className="flex flex-wrap items-center gap-2 px-4 pb-3">
      {current ? (
        <SetChip
          clearLabel={t('lepas', { name: current.label })}
          onClear={() => dispatch({ type: 'SET_ORDER_TYPE', orderType: null })}
        >
          <MenuButton
            label={`${t('tipeOrderChip')}: ${current.label}`}
            entries={entries}
            className={cn(CHIP, 'pr-0')}
          >
            <Icon name={ORDER_TYPE_ICONS[current.value]} className="size-4" />
            {current.label}
          </MenuButton>
        </SetChip>
      ) : (
        enabledOrderTypes.length > 0 && (
          <MenuButton label={t('tipeOrderChip')} entries={entries} className={UNSET}>
            <Icon name="solar:bag-smile-linear" className="size-4" />
            {t('tipeOrderChip')}
          </MenuButton>
        )
      )}
      {orderType === 'dine_in' &&
        (cart.tableId ? (
          <SetChip
            clearLabel={t('lepas', { name: tableName ?? '' })}
            onClear={() => dispatch({ type: 'SET_TABLE', tableId: null, tableName: null })}
          >
            <button type="button" onClick={onTablePicker} className={cn(CHIP, 'pr-0')}>
              {tableName}
            </button>
          </SetChip>
        ) : (
          <button type="button" onClick={onTablePicker} className={UNSET}>
            {t('pilihMejaChip')}
          </button>
        ))}
      {customerName ? (
        <SetChip clearLabel={t('lepas', { name: customerName })} onClear={onClearCustomer}>
          <button type="button" onClick={onCustomerPicker} className={cn(CHIP, 'max-w-40 pr-0 pl-1.5')}>
            <span
              aria-hidden
              className="flex size-6 shrink-0 items-center justify-center rounded-full bg-accent-soft text-caption font-bold text-accent"
            >
              {[...customerName][0]}
            </span>
            <span className="truncate">{customerName}</span>
          </button>
        </SetChip>
      ) : (
        <button type="button" onClick={onCustomerPicker} className={UNSET}>
          <Icon name="solar:user-linear" className="size-4" />
          {t('pelangganChip')}
        </button>
      )}
    </div>
  );
}
