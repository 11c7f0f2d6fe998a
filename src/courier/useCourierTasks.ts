import { useQuery } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { playDing } from '#core/ding.ts';
import { COURIER_TASKS_KEY, courierApi } from '#courier/courierTasks.ts';
import { toast } from '#ui/overlays/toast.ts';

const READ_EVERY_MS = 15_000;

/** What the courier has to deliver. A new task is heard, also with the phone in the pocket. */
export function useCourierTasks(isShown: boolean) {
  const tasks = useQuery({
    queryKey: COURIER_TASKS_KEY,
    queryFn: courierApi.myTasks,
    refetchInterval: READ_EVERY_MS,
    enabled: isShown,
  });

  const known = useRef<Set<string>>(undefined);
  const { data } = tasks;
  useEffect(() => {
    if (!data) return;
    const before = known.current;
    known.current = new Set(data.map(({ id }) => id));
    const count = before ? data.filter(({ id }) => !before.has(id)).length : 0;
    if (count === 0) return;
    playDing();
    toast.success(`Tugas antar baru (${count})`);
  }, [data]);
  return tasks;
}
