import { CustomerFormModal } from '#customers/CustomerFormModal.tsx';
import type { Customer } from '#customers/customers.ts';
import { useCustomerLevels } from '#customers/useCustomerLevels.ts';
import { useCustomerWrites } from '#customers/useCustomers.ts';

/** The record of the customer who writes, without leaving the conversation. */
export function ChatCustomerForm({ customer, onClose }: { customer: Customer; onClose: () => void }) {
  const { levels } = useCustomerLevels();
  const { save } = useCustomerWrites();
  return (
    <CustomerFormModal
      customer={customer}
      levels={levels}
      onSave={(body) => save(body, customer)}
      onClose={onClose}
    />
  );
}
