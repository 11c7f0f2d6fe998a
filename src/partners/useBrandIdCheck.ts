import { useQuery } from '@tanstack/react-query';
import { SHORTEST_BRAND_ID, toBrandId } from '#partners/application.ts';
import { myWhiteLabelApi } from '#partners/whiteLabel.ts';
import { useTypingPause } from '#ui/lists/useTypingPause.ts';

/** Whether a brand id can still be had. Without an answer it counts as unknown: the backend decides later. */
export function useBrandIdCheck(typed: string) {
  const id = toBrandId(typed);
  const [asked] = useTypingPause(id, 400);

  const { data, isFetching } = useQuery({
    queryKey: ['whitelabel', 'brand-id', asked],
    queryFn: () => myWhiteLabelApi.checkAvailability({ id: asked }),
    enabled: asked.length >= SHORTEST_BRAND_ID,
    retry: false,
  });
  // An answer speaks of the id that it was asked for, and of no later one.
  const answer = asked === id ? data : undefined;
  return {
    isChecking: asked !== id || isFetching,
    isFree: answer?.idAvailable === true,
    /** Why it can't be had. */
    taken: answer?.idAvailable === false ? answer.reason || 'ID tidak tersedia' : undefined,
  };
}

export type BrandIdCheck = ReturnType<typeof useBrandIdCheck>;
