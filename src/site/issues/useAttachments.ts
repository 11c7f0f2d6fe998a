import { useState } from 'react';
import { imagesAmong, uploadIssueImages } from '#site/issues/issueReports.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

/** Sends the pictures of a report as soon as they are chosen or pasted, and gives their addresses. */
export function useAttachments(onSent: (urls: string[]) => void) {
  const failureText = useFailureText();
  /** How many are on their way. */
  const [coming, setComing] = useState(0);

  async function add(files: Iterable<File>) {
    const images = imagesAmong(files);
    if (images.length === 0) return;
    setComing((count) => count + images.length);
    try {
      onSent(await uploadIssueImages(images));
    } catch (failure) {
      toast.error(failureText(failure, 'Gagal mengunggah gambar'));
    }
    setComing((count) => count - images.length);
  }

  return { coming, add };
}
