import { toast } from '#ui/overlays/toast.ts';

/** The only way on an address without https, such as that of a computer in the shop's own network. */
function copyFromPage(text: string): boolean {
  const area = document.createElement('textarea');
  area.value = text;
  area.style.cssText = 'position:fixed;left:-9999px';
  document.body.append(area);
  area.select();
  try {
    return document.execCommand('copy');
  } finally {
    area.remove();
  }
}

/** Puts a text that stands on the screen on the clipboard, and says so with a message or in a way of its own. */
export async function copyText(text: string, done: string | (() => void), failed?: string): Promise<void> {
  const isCopied = await navigator.clipboard?.writeText(text).then(
    () => true,
    () => false,
  );
  if (!isCopied && !copyFromPage(text)) {
    if (failed) toast.error(failed);
  } else if (typeof done === 'string') toast.success(done);
  else done();
}
