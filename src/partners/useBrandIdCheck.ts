import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { SHORTEST_BRAND_ID, toBrandId } from '#partners/application.ts';
import { myWhiteLabelApi } from '#partners/whiteLabel.ts';

const TYPING_PAUSE = 400;

/** Whether a brand id can still be had. Without an answer it counts as unknown: the backend decides later. */
export function useBrandIdCheck(typed: string) {
  const id = toBrandId(typed);
  const [asked, setAsked] = useState(id);
  useEffect(() => {
    const timer = setTimeout(setAsked, TYPING_PAUSE, id);
    return () => clearTimeout(timer);
  }, [id]);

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
