import { useRef, useState } from 'react';
import { PAPER_TYPES, paperToSend } from '#payments/papers.ts';
import { Button } from '#ui/Button.tsx';
import { toast } from '#ui/overlays/toast.ts';

interface PaperButtonProps {
  label: string;
  /** While the file is on its way. */
  busyLabel?: string;
  /** Read out, where several stand on one screen. */
  'aria-label'?: string;
  /** Reports its own failure. */
  onChoose: (file: File) => unknown;
}

/** Takes a photo or a PDF file, small enough to send. */
export function PaperButton({ label, busyLabel = label, onChoose, ...named }: PaperButtonProps) {
  const input = useRef<HTMLInputElement>(null);
  const [isBusy, setBusy] = useState(false);

  async function take(chosen: File) {
    setBusy(true);
    const file = await paperToSend(chosen).catch((failure: Error) => void toast.error(failure.message));
    try {
      if (file) await onChoose(file);
    } catch {
      // `onChoose` has told the user already.
    }
    setBusy(false);
  }

  return (
    <>
      <Button {...named} busy={isBusy} onClick={() => input.current?.click()}>
        {isBusy ? busyLabel : label}
      </Button>
      <input
        ref={input}
        type="file"
        accept={PAPER_TYPES.join()}
        hidden
        onChange={(event) => {
          const [file] = event.target.files ?? [];
          // The same file can be chosen again.
          event.target.value = '';
          if (file) void take(file);
        }}
      />
    </>
  );
}
