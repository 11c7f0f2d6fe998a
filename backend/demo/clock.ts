const Today = Date;

/** Does something as if it were that moment: a record made meanwhile carries its time. */
export function at<T>(time: Date, work: () => T): T {
  class Then extends Today {
    constructor(...parts: [] | [number | string | Date]) {
      super(...((parts.length ? parts : [time.getTime()]) as [number]));
    }
    static override now = () => time.getTime();
  }
  globalThis.Date = Then as DateConstructor;
  try {
    return work();
  } finally {
    globalThis.Date = Today;
  }
}
