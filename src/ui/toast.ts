import type { ExternalToast } from 'sonner';

/**
 * Short messages at the edge of the screen. Their script loads after the first page stands, and this
 * keeps it out of that page.
 */
const show = (kind: 'success' | 'error' | 'info') => (message: string, options?: ExternalToast) => {
  void import('sonner').then(({ toast }) => toast[kind](message, options));
};

export const toast = { success: show('success'), error: show('error'), info: show('info') };
