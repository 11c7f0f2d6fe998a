import { toast } from '#ui/toast.ts';

/** Puts a text that stands on the screen on the clipboard, and says so. */
export async function copyText(text: string, done: string, failed?: string): Promise<void> {
  try {
    await navigator.clipboard.writeText(text);
    toast.success(done);
  } catch {
    if (failed) toast.error(failed);
  }
}
