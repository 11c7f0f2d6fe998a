import { buildSettings } from '#core/buildSettings.ts';

export type ApiDocEnv = 'local' | 'staging' | 'production';

export interface Environment {
  env: ApiDocEnv;
  /** Of the backend on the reader's own machine. */
  port: string;
}

export const DEFAULT_PORT = '3010';

/** The backend of this build. */
export const apiOrigin = buildSettings.apiBaseUrl.replace(/\/api\/v1$/, '');

const staging = buildSettings.stagingApiHost;
const production = buildSettings.productionApiHost || apiOrigin;

/** A host that this site was not told of can't be chosen. */
export const ENVIRONMENTS: { env: ApiDocEnv; label: string; isKnown: boolean }[] = [
  { env: 'local', label: 'Local', isKnown: true },
  { env: 'staging', label: 'Staging', isKnown: staging !== '' },
  { env: 'production', label: 'Production', isKnown: true },
];

/** What all requests to an environment start with. */
export function baseUrlOf({ env, port }: Environment): string {
  return `${{ local: `http://localhost:${port}`, staging, production }[env]}/api/v1`;
}
