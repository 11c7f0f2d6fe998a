import { useQuery } from '@tanstack/react-query';
import { type TwaApp, untilBuilt } from '#platform/apps/apps.ts';
import { platformApi, TWA_APPS_KEY } from '#platform/platform.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

async function readApps() {
  const { apps = [], buildEnabled = false } = await platformApi.listTwaApps();
  return { data: apps, buildEnabled };
}

const searchIn = ({ storeName, appName, host, packageId }: TwaApp) =>
  [storeName, appName, host, packageId].join('\n');

/** The apps of the stores' online shops, and whether this backend can build any. */
export function useTwaApps() {
  const list = usePagedList({ key: TWA_APPS_KEY, all: readApps, searchIn });
  const { data } = useQuery({
    queryKey: TWA_APPS_KEY,
    queryFn: readApps,
    refetchInterval: ({ state }) => untilBuilt(state.data?.data),
  });
  // Undefined until it is known: the page then says nothing of it.
  return { list, buildEnabled: data?.buildEnabled };
}
