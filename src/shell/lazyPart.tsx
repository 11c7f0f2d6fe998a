import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

/**
 * A component whose script is fetched by itself. React's own `lazy` shows its fallback for a third of
 * a second even when the script is there already; this one draws at once.
 */
export function lazyPart<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  let Loaded: ComponentType<Props> | undefined;

  async function fetchPart() {
    try {
      Loaded ??= (await load()).default;
    } catch {
      // No network: the next time it is shown tries again.
    }
  }

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each part, never while drawing
  function Part({ fallback, ...props }: Props & { fallback?: ReactNode }) {
    const [, setFetched] = useState(false);
    useEffect(() => {
      if (!Loaded) void fetchPart().then(() => setFetched(true));
    }, []);
    return Loaded ? <Loaded {...(props as unknown as Props)} /> : fallback;
  }
  return Object.assign(Part, { fetchPart });
}
