import { useState } from 'react';
import { useAuthorizedObjectUrl } from '#payments/useAuthorizedObjectUrl.ts';
import { Icon } from '#ui/Icon.tsx';

const linkClass =
  'inline-flex min-h-11 items-center gap-1.5 text-small font-semibold text-accent hover:underline';

interface PayoutProofLinkProps {
  path: string;
  label: string;
  /** Tells it from the other payouts on the screen. */
  payout: string;
}

/** The button that asked for the file has gone, and the focus with it. */
function takeFocus(link: HTMLAnchorElement | null) {
  if (document.activeElement === document.body) link?.focus({ preventScroll: true });
}

/** Shows that a payout was transferred. The file is fetched when somebody asks for it. */
export function PayoutProofLink({ path, label, payout }: PayoutProofLinkProps) {
  const [isAsked, setAsked] = useState(false);
  const { url, error } = useAuthorizedObjectUrl(isAsked ? path : null);
  if (!isAsked)
    return (
      <button
        type="button"
        aria-label={`${label} ${payout}`}
        onClick={() => setAsked(true)}
        className={linkClass}
      >
        <Icon name="solar:document-text-linear" className="size-4" />
        {label}
      </button>
    );
  if (error)
    return (
      <span role="alert" className="text-small text-danger">
        Gagal memuat
      </span>
    );
  if (!url) return <span className="text-small text-ink-soft">Memuat…</span>;
  return (
    <a ref={takeFocus} href={url} target="_blank" rel="noopener noreferrer" className={linkClass}>
      Buka bukti
    </a>
  );
}
