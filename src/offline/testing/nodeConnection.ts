import { DatabaseSync } from 'node:sqlite';
import { type SqlConnection, type SqlRow, type SqlValue, shareConnection } from '#offline/sqlDatabase.ts';

/** Plays the phone's database: one connection that many tasks share. */
export function openNodeDatabase(path = ':memory:') {
  const database = new DatabaseSync(path);
  const connection: SqlConnection = {
    exec: async (script) => database.exec(script),
    run: async (statement, values) => void database.prepare(statement).run(...values),
    all: async (query, values: SqlValue[]) => database.prepare(query).all(...values) as SqlRow[],
    begin: async () => database.exec('BEGIN'),
    commit: async () => database.exec('COMMIT'),
    rollback: async () => database.exec('ROLLBACK'),
  };
  return shareConnection(connection);
}
