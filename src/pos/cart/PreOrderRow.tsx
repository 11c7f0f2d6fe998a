import { todayLocal } from '#core/dates.ts';
import { useT } from '#core/lang.tsx';
import { Row, TextButton } from '#pos/cart/cartParts.tsx';
import { CART_TEXTS } from '#pos/cart/cartTexts.ts';
import { newPreOrder, type PreOrder } from '#pos/cart/saleInputs.ts';
import { DateField } from '#ui/fields/DateField.tsx';

interface PreOrderRowProps {
  preOrder: PreOrder | null;
  hasCustomer: boolean;
  onChange: (preOrder: PreOrder | null) => void;
}

/** Turns the sale into an order that is made for a later day. */
export function PreOrderRow({ preOrder, hasCustomer, onChange }: PreOrderRowProps) {
  const t = useT(CART_TEXTS);

  /** Nothing is ready before it was ordered. */
  function change({ orderDate, readyDate }: PreOrder) {
    onChange({ orderDate, readyDate: readyDate < orderDate ? orderDate : readyDate });
  }

  return (
    <>
      <Row label={t('po')}>
        <TextButton onClick={() => onChange(preOrder ? null : newPreOrder())}>
          {t(preOrder ? 'poMatikan' : 'poAktifkan')}
        </TextButton>
      </Row>
      {preOrder && (
        <div className="mb-1 grid grid-cols-2 gap-2 rounded-control bg-surface-muted p-3">
          <div>
            <p className="mb-1 text-caption text-ink-soft">{t('poTglPesan')}</p>
            <DateField
              value={preOrder.orderDate}
              // The sale is booked on this day.
              max={todayLocal()}
              onChange={(orderDate) => change({ ...preOrder, orderDate })}
              allowClear={false}
              aria-label={t('poTglPesan')}
            />
          </div>
          <div>
            <p className="mb-1 text-caption text-ink-soft">{t('poTglJadi')}</p>
            <DateField
              value={preOrder.readyDate}
              min={preOrder.orderDate}
              onChange={(readyDate) => change({ ...preOrder, readyDate })}
              allowClear={false}
              aria-label={t('poTglJadi')}
            />
          </div>
          {!hasCustomer && <p className="col-span-2 text-danger">{t('poPerluPelanggan')}</p>}
        </div>
      )}
    </>
  );
}
