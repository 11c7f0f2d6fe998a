import { ApiError, NoAnswer } from '#core/api.ts';

const ENDS = ['success', 'failed', 'unknown'];

/** A backend that stumbles says as little of a job as one that is silent. */
const saysNothing = (failure: unknown) =>
  failure instanceof NoAnswer || (failure instanceof ApiError && failure.status >= 500);

interface Follow<Job> {
  read: () => Promise<Job>;
  /** Between the reads. */
  pauseMs: number;
  /** The first one comes at once, without a pause before it. */
  readsAtOnce?: boolean;
  /** After so many reads nobody waits any longer. */
  mostReads: number;
  isWanted: () => boolean;
  onRead?: (job: Job) => void;
}

/**
 * Reads a job of the build machine until it has ended. Gives nothing when that takes too long, or when it is
 * no longer wanted. A read without an answer says nothing of the job, and is only one fewer.
 */
export async function followJob<Job extends { status: string }>(
  follow: Follow<Job>,
): Promise<Job | undefined> {
  for (let reads = 0; reads < follow.mostReads; reads++) {
    if (reads > 0 || !follow.readsAtOnce) await new Promise((resolve) => setTimeout(resolve, follow.pauseMs));
    if (!follow.isWanted()) return undefined;
    const job = await follow.read().catch((failure) => {
      if (saysNothing(failure)) return undefined;
      throw failure;
    });
    if (!job) continue;
    follow.onRead?.(job);
    if (ENDS.includes(job.status)) return job;
  }
  return undefined;
}
