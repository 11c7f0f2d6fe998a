import { formatRupiah } from '#core/format.ts';
import { Amount, Row } from '#pos/cart/cartParts.tsx';
import type { PosShippingResult } from '#pos/tabRecords.ts';
import { CurrencyInput } from '#ui/fields/CurrencyInput.tsx';
import { Icon } from '#ui/Icon.tsx';

interface DeliveryRowsProps {
  delivery: PosShippingResult | null;
  /** Whether a courier can be booked; otherwise the cashier types the cost. */
  canBook: boolean;
  onOpenShipping: () => void;
  onChange: (delivery: PosShippingResult) => void;
}

export function DeliveryRows({ delivery, canBook, onOpenShipping, onChange }: DeliveryRowsProps) {
  const cost = delivery?.shippingCost ?? 0;
  if (!canBook) {
    return (
      <Row label="Ongkir">
        <span className="w-32">
          <CurrencyInput
            value={cost}
            onChange={(shippingCost) => onChange({ shippingCost })}
            aria-label="Ongkir"
          />
        </span>
      </Row>
    );
  }
  const { courierName, shippingAddress } = delivery ?? {};
  return (
    <>
      <button
        type="button"
        onClick={onOpenShipping}
        className="flex min-h-12 w-full items-center gap-2 rounded-control border border-line px-3 py-1.5 text-left hover:bg-surface-muted"
      >
        <Icon name="solar:scooter-linear" className="text-ink-soft" />
        <span className="min-w-0 flex-1">
          <span className="block font-medium">Pengiriman</span>
          <span className="block truncate text-ink-soft">
            {courierName
              ? `${courierName} · ${shippingAddress || 'alamat pelanggan'}`
              : 'Pilih alamat & kurir'}
          </span>
        </span>
        <Icon name="solar:alt-arrow-right-linear" className="size-4 text-ink-faint" />
      </button>
      {cost > 0 && (
        <Row label="Ongkir">
          <Amount>{formatRupiah(cost)}</Amount>
        </Row>
      )}
    </>
  );
}
