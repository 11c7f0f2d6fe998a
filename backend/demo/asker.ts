import type { Api } from '../api.ts';
import { sessionOf } from '../auth.ts';
import { Call, type Upload } from '../call.ts';
import type { Database, Fields, Row } from '../database.ts';

/** Lets the demo's people use the endpoints of their screens. */
export function asker(db: Database, api: Api) {
  const callOf = (who: Row, body: Fields, params = {}, files: Upload[] = []) =>
    new Call({ db, params, query: {}, body, files, origin: '', session: sessionOf(db, who) });
  const ask = (who: Row, endpoint: string, body: Fields = {}, files: Upload[] = []) => {
    const [method = '', path = ''] = endpoint.split(' ');
    const { route, params } = api.match(method, path)!;
    return route.handler(callOf(who, body, params, files)) as Row;
  };
  return { callOf, ask };
}
