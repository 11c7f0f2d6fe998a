const Today = Date;
const HOUR = 3_600_000;

/** Moments as records hold them. */
export const hoursAgo = (hours: number) => new Date(Date.now() - hours * HOUR).toISOString();
export const daysAgo = (days: number) => hoursAgo(days * 24);
export const inDays = (days: number) => daysAgo(-days);

/** Does something as if it were that moment: a record made meanwhile carries its time. */
export function at<T>(time: Date | string, work: () => T): T {
  const now = new Today(time).getTime();
  class Then extends Today {
    constructor(...parts: [] | [number | string | Date]) {
      super(...((parts.length ? parts : [now]) as [number]));
    }
    static override now = () => now;
  }
  globalThis.Date = Then as DateConstructor;
  try {
    return work();
  } finally {
    globalThis.Date = Today;
  }
}
