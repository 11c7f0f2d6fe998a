import { useQuery } from '@tanstack/react-query';
import { courierChoice, deliveryApi } from '#shipping/delivery.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { SearchableSelect } from '#ui/fields/SearchableSelect.tsx';
import { HintBox } from '#ui/HintBox.tsx';

const LATER = 'later';

interface CourierPersonPickerProps {
  value: string | undefined;
  /** Gets nothing when the dispatcher is to decide. */
  onChange: (courierUserId: string | undefined) => void;
}

/** Who of the store's couriers brings it. */
export function CourierPersonPicker({ value, onChange }: CourierPersonPickerProps) {
  const { data: couriers = [], isLoading } = useQuery({
    queryKey: ['delivery', 'couriers-on-duty'],
    queryFn: deliveryApi.couriersOnDuty,
    retry: false,
  });
  if (isLoading) return <p className="py-3 text-small text-ink-soft">Memuat daftar kurir…</p>;
  if (couriers.length === 0)
    return (
      <HintBox>
        Belum ada kurir yang bertugas. Pesanan akan masuk antrean dispatcher (menu Pengiriman Kurir).
      </HintBox>
    );
  return (
    <FormField label="Kurir bertugas (opsional)">
      <SearchableSelect
        value={value ?? LATER}
        options={[
          { id: LATER, name: 'Tentukan nanti di dispatcher' },
          ...couriers.map((courier) => ({ id: courier.id, name: courierChoice(courier) })),
        ]}
        onChange={(id) => onChange(id === LATER || !id ? undefined : id)}
      />
    </FormField>
  );
}
