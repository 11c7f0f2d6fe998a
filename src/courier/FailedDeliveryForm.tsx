import { orderNumber } from '#sales/orders.ts';
import type { DeliveryTask } from '#shipping/delivery.ts';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { usePageEntries } from '#ui/forms/usePageEntries.ts';

interface FailedDeliveryFormProps {
  task: DeliveryTask;
  onSave: (note: string) => Promise<unknown>;
  onClose: () => void;
}

/** Why an order could not be delivered. */
export function FailedDeliveryForm({ task, onSave, onClose }: FailedDeliveryFormProps) {
  // The customer may call back just then.
  const [{ note }, setForm, kept] = usePageEntries(`failed-delivery-${task.id}`, () => ({ note: '' }));
  return (
    <FormDialog
      title="Tandai gagal antar"
      saveLabel="Tandai Gagal"
      onSave={() => onSave(note)}
      onClose={onClose}
      kept={kept}
    >
      <p className="text-body break-words">
        {orderNumber(task)} · {task.recipientName || 'Pelanggan'}
      </p>
      <TextField
        label="Alasan"
        value={note}
        onChange={(typed) => setForm({ note: typed })}
        rows={3}
        placeholder="Alasan (mis. pelanggan tak di tempat)"
      />
    </FormDialog>
  );
}
