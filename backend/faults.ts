/** What goes wrong on purpose, to see how the screens bear it. */
export interface Fault {
  /**
   * none: the connection breaks before anything is done. lost: the request is carried out, its answer is lost.
   * error: refused with `status`. proxy: carried out, but a web server before the backend answers with
   * an error page of its own. slow: carried out, and answered after
   * `delay` milliseconds.
   */
  kind: 'none' | 'lost' | 'error' | 'proxy' | 'slow';
  /** Only paths that begin with this, such as "/orders"; every path by default. */
  path?: string;
  /** Only this method. */
  method?: string;
  /** Goes away after this many requests. */
  times?: number;
  status?: number;
  delay?: number;
}

export class Faults {
  #active: Fault[] = [];

  /** Switches a fault on; the answer switches it off again. */
  add(fault: Fault): () => void {
    const own = { ...fault };
    this.#active.push(own);
    return () => {
      this.#active = this.#active.filter((other) => other !== own);
    };
  }

  clear(): void {
    this.#active = [];
  }

  take(method: string, path: string): Fault | undefined {
    const fault = this.#active.find(
      (one) => path.startsWith(one.path ?? '') && (!one.method || one.method === method) && one.times !== 0,
    );
    if (fault?.times) fault.times -= 1;
    return fault;
  }
}
