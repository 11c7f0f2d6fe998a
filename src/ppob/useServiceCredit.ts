import { useQuery } from '@tanstack/react-query';
import { SERVICE_CREDIT_KEY, serviceCreditApi } from '#ppob/serviceCredit.ts';

/** The store's tokens, and what moved them. */
export const useServiceCredit = () =>
  useQuery({ queryKey: SERVICE_CREDIT_KEY, queryFn: serviceCreditApi.overview });

export type ServiceCreditQuery = ReturnType<typeof useServiceCredit>;
