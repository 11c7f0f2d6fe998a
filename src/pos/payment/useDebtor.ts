import { useQuery } from '@tanstack/react-query';
import { CUSTOMERS_KEY, customersApi } from '#customers/customers.ts';

/**
 * The record of who is to owe a sale: a debt may have been paid since the customer was chosen. Without a
 * network it is missing, and what the cashier screen knew has to do.
 */
export function useDebtor(id: string | null | undefined) {
  return useQuery({
    queryKey: [...CUSTOMERS_KEY, 'one', id],
    queryFn: () => customersApi.get(id!),
    enabled: Boolean(id),
    retry: false,
  }).data;
}
