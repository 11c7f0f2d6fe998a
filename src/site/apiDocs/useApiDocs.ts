import { useCallback, useEffect, useState } from 'react';
import { type ApiDocGroup, readGroups, readVersion } from '#site/apiDocs/apiDocs.ts';
import {
  forgetSession,
  hasSession,
  readEnvironment,
  readLastResponse,
  readToken,
  storeEnvironment,
  storeLastResponse,
  storeSession,
} from '#site/apiDocs/docsStorage.ts';
import { type ApiDocEnv, DEFAULT_PORT, type Environment } from '#site/apiDocs/environment.ts';
import type { LastResponse } from '#site/apiDocs/tryRequest.ts';

/** The documentation itself, and who reads it against which backend. */
export function useApiDocs() {
  const [environment, setEnvironment] = useState<Environment>({ env: 'local', port: DEFAULT_PORT });
  const [token, setToken] = useState('');
  const [needsLogin, setNeedsLogin] = useState(false);
  const [groups, setGroups] = useState<ApiDocGroup[]>();
  const [version, setVersion] = useState('v?');
  const [lastResponse, setLastResponse] = useState<LastResponse>();

  useEffect(() => {
    const stored = readEnvironment();
    setEnvironment(stored);
    setToken(readToken(stored.env));
    setNeedsLogin(!hasSession());
    setLastResponse(readLastResponse());
    void readGroups().then(setGroups);
    readVersion().then(
      (found) => found && setVersion(found),
      () => {},
    );
    const takeToken = (event: Event) => setToken((event as CustomEvent<string>).detail);
    addEventListener('docs-set-token', takeToken);
    return () => removeEventListener('docs-set-token', takeToken);
  }, []);

  const keepResponse = useCallback((response: LastResponse) => {
    setLastResponse(response);
    storeLastResponse(response);
  }, []);

  return {
    environment,
    changeEnvironment(next: Environment) {
      storeEnvironment(next);
      setEnvironment(next);
      if (next.env !== environment.env) setToken(readToken(next.env));
    },
    token,
    setToken,
    clearToken() {
      forgetSession(environment.env);
      setToken('');
    },
    /** The token is good in its own environment alone. */
    signIn(env: ApiDocEnv, granted: string) {
      storeSession(env, granted);
      setToken(granted);
      setNeedsLogin(false);
    },
    needsLogin,
    groups,
    version,
    lastResponse,
    keepResponse,
  };
}
