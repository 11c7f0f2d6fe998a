import { useCallback, useEffect, useRef, useState } from 'react';
import { CartAdjustments } from '#pos/cart/CartAdjustments.tsx';
import { CartLine } from '#pos/cart/CartLine.tsx';
import { DeliveryRows } from '#pos/cart/DeliveryRows.tsx';
import { shortOf } from '#pos/cart/useShortage.ts';
import type { PosData } from '#pos/usePosData.ts';

interface CartBodyProps {
  sale: PosData;
  /** Whether a courier can be booked from here. */
  canBookDelivery: boolean;
  onOpenShipping: () => void;
}

/** The lines of the bill, and below them what changes its price. */
export function CartBody({ sale, canBookDelivery, onOpenShipping }: CartBodyProps) {
  const { cart, dispatch, inputs, bill } = sale;
  const [noteLineId, setNoteLineId] = useState<string | null>(null);
  const toggleNote = useCallback(
    (lineId: string) => setNoteLineId((open) => (open === lineId ? null : lineId)),
    [],
  );

  // A new line comes into sight; the adjustments below it would else hide it.
  const lines = useRef<HTMLUListElement>(null);
  const lineCount = useRef(cart.items.length);
  useEffect(() => {
    const hasNewLine = cart.items.length > lineCount.current;
    lineCount.current = cart.items.length;
    if (!hasNewLine) return;
    // Once the line is on the screen: measuring before would hold it up.
    const timer = setTimeout(() => lines.current?.lastElementChild?.scrollIntoView({ block: 'nearest' }), 50);
    return () => clearTimeout(timer);
  }, [cart.items.length]);

  return (
    <>
      <ul ref={lines} className="divide-y divide-line">
        {cart.items.map((item) => (
          <CartLine
            key={item.lineId}
            item={item}
            left={shortOf(item, sale.stockOf)}
            dispatch={dispatch}
            isNoteOpen={noteLineId === item.lineId}
            onToggleNote={toggleNote}
          />
        ))}
      </ul>
      <CartAdjustments
        bill={bill}
        inputs={inputs}
        itemCount={cart.items.reduce((sum, { qty }) => sum + qty, 0)}
        hasCustomer={cart.customerId !== null}
        categories={sale.catalog.categories}
        onChange={sale.changeInputs}
      >
        {cart.orderType === 'delivery' && (
          <DeliveryRows
            delivery={sale.delivery}
            canBook={canBookDelivery}
            onOpenShipping={onOpenShipping}
            onChange={sale.setDelivery}
          />
        )}
      </CartAdjustments>
    </>
  );
}
