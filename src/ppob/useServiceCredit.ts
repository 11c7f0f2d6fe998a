import { useQuery } from '@tanstack/react-query';
import { serviceCreditApi } from '#ppob/serviceCredit.ts';

export const SERVICE_CREDIT_KEY = ['service-credit'];

/** The store's tokens, and what moved them. */
export const useServiceCredit = () =>
  useQuery({ queryKey: SERVICE_CREDIT_KEY, queryFn: serviceCreditApi.overview });

export type ServiceCreditQuery = ReturnType<typeof useServiceCredit>;
