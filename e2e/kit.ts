import type { Backend } from '../backend/server.ts';
import { journey, served } from './journey.ts';
import { buildPart } from './part.ts';

/** A journey through a part of the app that no screen shows in every state. */
export const partJourney = (entry: string) =>
  journey.extend<{ backend: Backend }>({ backend: served((clientDir) => buildPart(entry, clientDir)) });

/** A journey through "/__kit", the page that shows the kit. The app's own build doesn't hold it. */
export const kitJourney = partJourney('kitApp.tsx');
