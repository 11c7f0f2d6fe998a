/** A press that shows nothing for longer seems not to have arrived. */
export const LATE_MS = 400;

/** Says that what was pressed is on its way. */
export const LateMark = () => (
  <div className="fixed inset-x-0 top-[env(safe-area-inset-top)] z-90 h-1 animate-pulse bg-accent" />
);
