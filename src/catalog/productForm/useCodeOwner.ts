import { useQuery } from '@tanstack/react-query';
import { productsApi } from '#catalog/products.ts';
import { normalCode } from '#scanner/scannedCode.ts';
import { useTypingPause } from '#ui/lists/useTypingPause.ts';

/** The name of another product that a scan of this code finds as well. */
export function useCodeOwner(typed: string, productId?: string): string | undefined {
  const code = normalCode(typed);
  const [asked] = useTypingPause(code, 400);
  const { data } = useQuery({
    // Not among the products: read again after the form's own save, the code would be its own product's.
    queryKey: ['code-owner', asked],
    queryFn: () => productsApi.list({ search: asked, limit: 20 }),
    enabled: asked !== '',
    // The product saved just before may have it.
    staleTime: 0,
    // A hint: without an answer there is none.
    retry: false,
  });
  if (asked !== code) return undefined;
  return data?.data.find(
    ({ id, sku, barcode }) =>
      id !== productId && [sku, barcode].some((one) => normalCode(one ?? '') === code),
  )?.name;
}
