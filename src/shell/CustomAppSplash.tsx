import { useLayoutEffect, useState } from 'react';
import { cn } from '#core/cn.ts';
import { useCustomApp } from '#core/customApp.ts';
import { CobrandLabel } from '#ui/CobrandLabel.tsx';

const SHOWN = 'cobrandSplashShown';

function firstInThisTab(): boolean {
  try {
    const shown = sessionStorage.getItem(SHOWN) === '1';
    sessionStorage.setItem(SHOWN, '1');
    return !shown;
  } catch {
    return true;
  }
}

/** A branded app greets with its store once in each tab. */
export function CustomAppSplash() {
  const app = useCustomApp();
  return app.kind === 'custom' && app.identity ? <Splash /> : null;
}

function Splash() {
  const [phase, setPhase] = useState<'shown' | 'fading' | 'gone'>('shown');

  // Before anything shows: later pages of the tab would flash.
  useLayoutEffect(() => {
    if (!firstInThisTab()) {
      setPhase('gone');
      return;
    }
    const still = matchMedia('(prefers-reduced-motion: reduce)').matches;
    const timers = [setTimeout(() => setPhase(still ? 'gone' : 'fading'), 1200)];
    if (!still) timers.push(setTimeout(() => setPhase('gone'), 1500));
    return () => timers.forEach(clearTimeout);
  }, []);

  if (phase === 'gone') return null;
  return (
    <div
      aria-hidden
      className={cn(
        'fixed inset-0 z-100 flex flex-col items-center justify-center gap-4 bg-surface-muted transition-opacity duration-300',
        phase === 'fading' && 'opacity-0',
      )}
    >
      <img src="/brand/kalvoro-wordmark.png" alt="" className="h-10" />
      <CobrandLabel />
    </div>
  );
}
