import { Icon } from '#ui/Icon.tsx';

interface ErrorStateProps {
  /** In the current language; the block itself has only its Indonesian texts. */
  message?: string;
  onRetry?: () => void;
}

/** Stands in for what could not be loaded. */
export function ErrorState({ message = 'Terjadi kesalahan', onRetry }: ErrorStateProps) {
  return (
    <div role="alert" className="flex flex-col items-center gap-3 px-4 py-12 text-center text-ink-soft">
      <Icon name="solar:danger-triangle-bold-duotone" className="size-10 text-danger" />
      <p className="max-w-80 text-body text-balance break-words">{message}</p>
      {onRetry && (
        <button
          type="button"
          onClick={onRetry}
          className="h-11 px-4 text-body font-semibold text-accent underline underline-offset-4 hover:text-accent-strong"
        >
          Coba lagi
        </button>
      )}
    </div>
  );
}
