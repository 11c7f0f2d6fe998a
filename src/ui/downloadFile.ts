const RELEASE_AFTER_MS = 30_000;

/** Offers a file made on the device as a download. */
export function downloadFile(fileName: string, file: Blob): void {
  const url = URL.createObjectURL(file);
  const link = document.createElement('a');
  link.href = url;
  link.download = fileName;
  document.body.append(link);
  link.click();
  link.remove();
  // Some browsers fetch the URL only after the click has returned; released too early, no file arrives.
  setTimeout(() => URL.revokeObjectURL(url), RELEASE_AFTER_MS);
}
