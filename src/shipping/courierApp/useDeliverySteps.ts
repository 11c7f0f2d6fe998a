import { useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { cacheSet } from '#offline/browserDb.ts';
import { useOnline } from '#offline/connectivity.tsx';
import { useSyncMoments } from '#offline/useSyncMoments.ts';
import { orderNumber } from '#sales/orders.ts';
import { COURIER_KEY, COURIER_TASKS_KEY, type StepName } from '#shipping/courierApp/courierTasks.ts';
import {
  addStep,
  afterSteps,
  type DeliveryStep,
  type Report,
  sendSteps,
  stepStore,
  waitingSteps,
} from '#shipping/courierApp/deliverySteps.ts';
import type { DeliveryTask } from '#shipping/delivery.ts';
import { toast } from '#ui/overlays/toast.ts';
import { failureWords } from '#ui/useFailureText.ts';

/** The device's copy of the tasks, for a street without reception. */
export const TASKS_COPY = 'courier-tasks';

const DONE: Record<StepName, string> = {
  pickup: 'Ditandai diambil',
  deliver: 'Antaran selesai',
  fail: 'Ditandai gagal antar',
};

/** What the courier reports: it counts at once, and is sent as soon as there is a network. */
export function useDeliverySteps() {
  const queryClient = useQueryClient();
  const online = useOnline();
  const text = useSyncExternalStore(stepStore.subscribe, stepStore.read, () => '[]');
  const steps = useMemo(() => JSON.parse(text) as DeliveryStep[], [text]);
  const [isStuck, setStuck] = useState(false);

  const send = useCallback(async () => {
    const report: Report = (step, refusal) => {
      if (refusal) {
        const why = failureWords(refusal) ?? 'Laporan antaran ditolak';
        toast.error(step.order ? `Pesanan ${step.order}: ${why}` : why, {
          duration: Number.POSITIVE_INFINITY,
          id: step.clientRef,
        });
      } else {
        toast.success(DONE[step.name]);
        // Until the list has been read anew, and on the device even without that.
        const tasks = queryClient
          .getQueryData<DeliveryTask[]>(COURIER_TASKS_KEY)
          ?.map((task) => afterSteps(task, [step]));
        const left = tasks?.filter(({ deliveryStatus }) =>
          ['ditugaskan', 'diambil'].includes(deliveryStatus),
        );
        queryClient.setQueryData(COURIER_TASKS_KEY, left);
        if (left) void cacheSet(TASKS_COPY, left);
      }
      void queryClient.invalidateQueries({ queryKey: COURIER_KEY });
    };
    await sendSteps(report);
    setStuck(waitingSteps().length > 0);
  }, [queryClient]);

  useSyncMoments(send);
  useEffect(() => {
    if (online) void send();
  }, [online, send]);

  return {
    steps,
    /** The last attempt got no answer. */
    isStuck: isStuck && steps.length > 0,
    take(taskId: string, name: StepName, note?: string) {
      const task = queryClient
        .getQueryData<DeliveryTask[]>(COURIER_TASKS_KEY)
        ?.find(({ id }) => id === taskId);
      if (!addStep({ taskId, order: task && orderNumber(task), name, note }))
        toast.error('Penyimpanan HP penuh. Kosongkan sedikit, lalu coba lagi.');
      void send();
    },
  };
}
