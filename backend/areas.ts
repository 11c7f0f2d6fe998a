import type { Area } from './api.ts';
import { core } from './areas/core.ts';

/** Every area's endpoints. The order is of no matter. */
export const areas: Area[] = [core];
