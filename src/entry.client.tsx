import { StrictMode, startTransition } from 'react';
import { hydrateRoot } from 'react-dom/client';
import { HydratedRouter } from 'react-router/dom';
import { endBriefSessions } from '#core/tokens.ts';

endBriefSessions();

startTransition(() => {
  hydrateRoot(
    document,
    <StrictMode>
      {/* A transition draws the next page in slices, with frames of the old one in between: on a slow phone it comes late. */}
      <HydratedRouter useTransitions={false} />
    </StrictMode>,
  );
});
