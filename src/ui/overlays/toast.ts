export type ToastTone = 'plain' | 'success' | 'error' | 'warning' | 'info';

interface ToastOptions {
  description?: string;
  /** Milliseconds on the screen. Infinity is until it is pressed: nobody may be looking just then. */
  duration?: number;
  /** A new message with the same id takes the place of the old one. */
  id?: string;
  /** A step that follows from it. */
  action?: { label: string; run: () => void };
}

export interface ToastMessage extends ToastOptions {
  key: number;
  tone: ToastTone;
  text: string;
}

const MOST_AT_ONCE = 4;
const SHOWN_MS = 4000;
/** For each letter of a long message: whoever sells meanwhile reads slowly. */
const READ_LETTER_MS = 60;

let messages: ToastMessage[] = [];
let lastKey = 0;
const listeners = new Set<() => void>();

function show(next: ToastMessage[]) {
  messages = next;
  for (const listener of listeners) listener();
}

export function dismissToast(key: number): void {
  show(messages.filter((message) => message.key !== key));
}

function add(tone: ToastTone, text: string, options: ToastOptions = {}) {
  lastKey += 1;
  // The same words twice say nothing more; a step that follows belongs to its own message.
  const id = options.id ?? (options.action ? undefined : text);
  const message = { ...options, id, key: lastKey, tone, text };
  const others = messages.filter((one) => one.id === undefined || one.id !== id);
  const all = [...others, message];
  const passing = all.filter((one) => one.duration !== Number.POSITIVE_INFINITY).slice(-MOST_AT_ONCE);
  show(all.filter((one) => one.duration === Number.POSITIVE_INFINITY || passing.includes(one)));
  const duration = options.duration ?? Math.max(SHOWN_MS, text.length * READ_LETTER_MS);
  if (Number.isFinite(duration)) setTimeout(() => dismissToast(message.key), duration);
}

type Say = (text: string, options?: ToastOptions) => void;

const saying =
  (tone: ToastTone): Say =>
  (text, options) =>
    add(tone, text, options);

/** A short message at the edge of the screen that goes away by itself. */
export const toast = Object.assign(saying('plain'), {
  success: saying('success'),
  error: saying('error'),
  warning: saying('warning'),
  info: saying('info'),
});

export const toastStore = {
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
  read: () => messages,
};
