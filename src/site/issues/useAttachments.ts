import { useState } from 'react';
import { imagesAmong, uploadIssueImages } from '#site/issues/issueReports.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

/** The pictures of a report, each sent as soon as it is chosen or pasted. */
export function useAttachments() {
  const failureText = useFailureText();
  const [urls, setUrls] = useState<string[]>([]);
  /** How many are on their way. */
  const [coming, setComing] = useState(0);

  async function add(files: Iterable<File>) {
    const images = imagesAmong(files);
    if (images.length === 0) return;
    setComing((count) => count + images.length);
    try {
      const sent = await uploadIssueImages(images);
      setUrls((before) => [...before, ...sent]);
    } catch (failure) {
      toast.error(failureText(failure, 'Gagal mengunggah gambar'));
    }
    setComing((count) => count - images.length);
  }

  return {
    urls,
    coming,
    add,
    remove: (index: number) => setUrls(urls.filter((_, i) => i !== index)),
    clear: () => setUrls([]),
  };
}
