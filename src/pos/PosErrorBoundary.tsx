import { Component, type ErrorInfo, type ReactNode } from 'react';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

interface BoundaryState {
  hasFailed: boolean;
}

/** Takes the place of a cashier page that failed to draw, so that no half-drawn screen faces a customer. */
export class PosErrorBoundary extends Component<{ children: ReactNode }, BoundaryState> {
  override state: BoundaryState = { hasFailed: false };

  static getDerivedStateFromError(): BoundaryState {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    console.error('[PosErrorBoundary] Render crash tertangkap:', error, componentStack);
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <main
        role="alert"
        className="fixed inset-0 z-50 flex flex-col items-center justify-center gap-3 bg-surface p-6 text-center"
      >
        <span className="flex size-16 items-center justify-center rounded-full bg-danger-soft text-danger">
          <Icon name="solar:danger-triangle-linear" className="size-8" />
        </span>
        <h1 className="text-title">Layar kasir mengalami kendala</h1>
        <p className="max-w-80 text-ink-soft">
          Sebagian data mungkin belum sempat tersimpan. Muat ulang untuk melanjutkan.
        </p>
        <button type="button" onClick={() => location.reload()} className={buttonClass('primary', 'mt-2')}>
          Muat Ulang
        </button>
      </main>
    );
  }
}
