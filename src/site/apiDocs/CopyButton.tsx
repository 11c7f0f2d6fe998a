import { useFlash } from '#site/apiDocs/useFlash.ts';
import { Button } from '#ui/Button.tsx';
import { copyText } from '#ui/copyText.ts';

export function CopyButton({ text }: { text: string }) {
  const [isCopied, flash] = useFlash();
  return (
    <Button
      small
      look="ghost"
      icon="solar:copy-linear"
      onClick={() => void copyText(text, () => flash(true))}
    >
      {isCopied ? 'Copied!' : 'Copy'}
    </Button>
  );
}
