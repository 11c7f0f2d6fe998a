/** A code as it is compared: scanners and labels differ in case and blanks. */
export const normalCode = (code: string) => code.trim().toLowerCase();

/** The camera reads a code many times while it is held before it. */
const SAME_CODE_PAUSE_MS = 1200;

export interface LastScan {
  code: string;
  time: number;
}

/** Whether to pass a code over: an empty one, and the one just taken that is still before the camera. */
export const isRepeat = (last: LastScan | undefined, code: string, now: number) =>
  normalCode(code) === '' ||
  (last !== undefined && last.code === normalCode(code) && now - last.time < SAME_CODE_PAUSE_MS);

export const scanOf = (code: string, time: number): LastScan => ({ code: normalCode(code), time });
