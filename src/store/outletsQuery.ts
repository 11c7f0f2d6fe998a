import { queryOptions } from '@tanstack/react-query';
import { outletsApi } from '#store/outlets.ts';

/** All outlets, as the backend knows them, for every place where one is chosen. */
export const outletsQuery = queryOptions({
  queryKey: ['outlets-for-switch'],
  queryFn: () => outletsApi.list({ limit: 500 }),
});
