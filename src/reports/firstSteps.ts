import { readStoredJson, removeStored, writeStored } from '#core/storage.ts';

/** How far a new shop is on its way to the first sale. */
export interface OnboardingStatus {
  show: boolean;
  productAdded: boolean;
  cashierSet: boolean;
  firstTransaction: boolean;
}

export const NOTHING_DONE = { show: true, productAdded: false, cashierSet: false, firstTransaction: false };

/** index.html looks for it too. */
const KEPT = 'session:first-steps';

/** What the device knows of them: the dashboard begins with the steps, and nothing moves when the answer comes. */
export const keptFirstSteps = () => readStoredJson<OnboardingStatus>(KEPT);

export function keepFirstSteps(status: OnboardingStatus): void {
  if (status.show) writeStored(KEPT, JSON.stringify(status));
  else removeStored(KEPT);
}
