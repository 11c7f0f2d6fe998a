import { useEffect, useRef } from 'react';
import { useLocation } from 'react-router';
import { useAccessRedirect } from '#access/useAccessRedirect.ts';
import type { CurrentUser } from '#core/auth.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { trimTrailingSlash } from '#core/publicPaths.ts';
import { useAuth } from '#core/session.ts';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: { hakDicabut: 'Peran Anda tidak bisa lagi membuka halaman ini.' },
  en: { hakDicabut: 'Your role can no longer open this page.' },
} satisfies TextDictionary;

/** Whose rights change while a page is open is told why it goes. */
export function useLostPage(): void {
  const t = useT(TEXTS);
  const { user } = useAuth();
  const path = trimTrailingSlash(useLocation().pathname);
  const isRefused = useAccessRedirect()(path) !== undefined;
  const shown = useRef<{ path: string; user: CurrentUser }>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: said once
  useEffect(() => {
    const hasChanged = shown.current?.path === path && shown.current.user !== user;
    if (isRefused && hasChanged) toast.warning(t('hakDicabut'));
    shown.current = user && !isRefused ? { path, user } : undefined;
  }, [isRefused, path, user]);
}
