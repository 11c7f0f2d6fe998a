import { ApiError, NoAnswer } from '#core/api.ts';
import { readStored, writeStored } from '#core/storage.ts';
import { sessionScope } from '#core/tokens.ts';
import { newClientRef } from '#offline/clientRefs.ts';
import { isRefusal } from '#offline/failures.ts';
import { sendAsOwner } from '#offline/sendAsOwner.ts';
import { courierApi, type StepName } from '#shipping/courierApp/courierTasks.ts';
import type { DeliveryStatus, DeliveryTask } from '#shipping/delivery.ts';

/** What a courier has reported of a task and the backend has not answered yet. */
export interface DeliveryStep {
  /** Every attempt carries it, so that the step counts once. */
  clientRef: string;
  taskId: string;
  /** What people call its order, which may be another courier's by the time of the answer. */
  order?: string;
  name: StepName;
  /** Why it could not be delivered. */
  note?: string;
}

const listeners = new Set<() => void>();

/** Steps wait in device storage under their courier's name; nobody else sends them. */
function storageKey(): string | undefined {
  const scope = sessionScope();
  return scope && `kalvoro_delivery_steps:${scope.storeId}/${scope.userId}`;
}

/** For React, which compares what it reads: the steps as one text. */
export const stepStore = {
  subscribe(listener: () => void) {
    listeners.add(listener);
    // Another tab.
    addEventListener('storage', listener);
    return () => {
      listeners.delete(listener);
      removeEventListener('storage', listener);
    };
  },
  read(): string {
    const key = storageKey();
    return (key && readStored(key)) || '[]';
  },
};

export const waitingSteps = (): DeliveryStep[] => JSON.parse(stepStore.read());

function keep(steps: DeliveryStep[]): boolean {
  const key = storageKey();
  const isKept = key !== undefined && writeStored(key, JSON.stringify(steps));
  for (const listener of listeners) listener();
  return isKept;
}

/** Writes a step down before its first attempt; false when the device can't. */
export const addStep = (step: Omit<DeliveryStep, 'clientRef'>): boolean =>
  keep([...waitingSteps(), { ...step, clientRef: newClientRef() }]);

const LEADS_TO: Record<StepName, DeliveryStatus> = { pickup: 'diambil', deliver: 'selesai', fail: 'gagal' };

/** A task as it stands after what the courier has reported. */
export function afterSteps(task: DeliveryTask, steps: DeliveryStep[]): DeliveryTask {
  const last = steps.findLast((step) => step.taskId === task.id);
  if (!last) return task;
  return { ...task, deliveryStatus: LEADS_TO[last.name], deliveryNote: last.note ?? task.deliveryNote };
}

/** Hears of each step that got its answer; with the refusal, when it was one. */
export type Report = (step: DeliveryStep, refusal?: unknown) => void;

let running: Promise<void> | undefined;

/** Sends what waits, the oldest first. */
export function sendSteps(report: Report): Promise<void> {
  running ??= sendAll(report).finally(() => {
    running = undefined;
  });
  return running;
}

async function sendAll(report: Report): Promise<void> {
  /** A task whose step failed at the backend holds up its own later steps only. */
  const held = new Set<string>();
  const next = () => waitingSteps().find(({ taskId }) => !held.has(taskId));
  for (let step = next(); step; step = next()) {
    const { clientRef, taskId, name, note } = step;
    let refusal: unknown;
    try {
      await sendAsOwner('PUT', courierApi.stepPath(taskId, name), { note, clientRef });
    } catch (failure) {
      if (failure instanceof NoAnswer) return;
      // A breakdown of the backend, or a session that is over, says nothing about the step.
      if (!isRefusal(failure) || (failure instanceof ApiError && failure.status === 401)) {
        held.add(taskId);
        continue;
      }
      refusal = failure;
    }
    keep(waitingSteps().filter((one) => one.clientRef !== clientRef));
    report(step, refusal);
  }
}
