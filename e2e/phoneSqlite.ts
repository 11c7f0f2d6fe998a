import { DatabaseSync, type SQLInputValue } from 'node:sqlite';
import type { Plugin } from './phoneBridge.ts';

interface SqlOptions {
  database: string;
  transaction?: boolean;
  statements?: string;
  statement?: string;
  values?: SQLInputValue[];
  set?: { statement: string; values?: (SQLInputValue | SQLInputValue[])[] }[];
  dbNames?: string[];
}

/** The phone's SQLite plugin over databases in memory, which outlive the page as the phone's files do. */
export class PhoneSqlite {
  readonly databases = new Map<string, DatabaseSync>();
  readonly #connections = new Set<string>();

  #database(name: string): DatabaseSync {
    const database = this.databases.get(name) ?? new DatabaseSync(':memory:');
    this.databases.set(name, database);
    return database;
  }

  #change(options: SqlOptions, work: (database: DatabaseSync) => void) {
    const database = this.#opened(options.database);
    const before = Number(database.prepare('SELECT total_changes() AS n').get()!.n);
    const ownTransaction = options.transaction !== false;
    if (ownTransaction) database.exec('BEGIN');
    try {
      work(database);
      if (ownTransaction) database.exec('COMMIT');
    } catch (error) {
      if (ownTransaction) database.exec('ROLLBACK');
      throw error;
    }
    const { n, id } = database.prepare('SELECT total_changes() AS n, last_insert_rowid() AS id').get()!;
    return { changes: { changes: Number(n) - before, lastId: Number(id) } };
  }

  #opened(name: string): DatabaseSync {
    if (!this.#connections.has(name)) throw new Error(`No available connection for database ${name}`);
    return this.#database(name);
  }

  readonly plugin: Plugin<SqlOptions> = {
    checkConnectionsConsistency: ({ dbNames = [] }) => {
      const same =
        dbNames.length === this.#connections.size && dbNames.every((name) => this.#connections.has(name));
      if (same && dbNames.length > 0) return { result: true };
      this.close();
      return { result: false };
    },
    createConnection: ({ database }) => {
      if (this.#connections.has(database)) throw new Error(`Connection ${database} already exists`);
      this.#connections.add(database);
    },
    closeConnection: ({ database }) => void this.#connections.delete(database),
    open: ({ database }) => void this.#opened(database),
    close: () => {},
    isDBExists: ({ database }) => ({ result: this.databases.has(database) }),
    isDBOpen: ({ database }) => ({ result: this.#connections.has(database) }),
    deleteDatabase: ({ database }) => {
      this.databases.get(database)?.close();
      this.databases.delete(database);
    },
    beginTransaction: (options) => this.#change({ ...options, transaction: false }, (db) => db.exec('BEGIN')),
    commitTransaction: (options) =>
      this.#change({ ...options, transaction: false }, (db) => db.exec('COMMIT')),
    rollbackTransaction: (options) =>
      this.#change({ ...options, transaction: false }, (db) => db.exec('ROLLBACK')),
    isTransactionActive: ({ database }) => ({ result: this.#opened(database).isTransaction }),
    execute: (options) => this.#change(options, (db) => db.exec(options.statements!)),
    run: (options) =>
      this.#change(options, (db) => void db.prepare(options.statement!).run(...(options.values ?? []))),
    executeSet: (options) =>
      this.#change(options, (db) => {
        for (const { statement, values = [] } of options.set!) {
          const prepared = db.prepare(statement);
          const rows = Array.isArray(values[0]) ? (values as SQLInputValue[][]) : [values as SQLInputValue[]];
          for (const row of rows) prepared.run(...row);
        }
      }),
    query: ({ database, statement, values = [] }) => ({
      values: this.#opened(database)
        .prepare(statement!)
        .all(...values),
    }),
  };

  /** Ends all connections, as the phone does for a page that has gone: what was not committed is undone. */
  close(): void {
    for (const name of this.#connections) {
      const database = this.databases.get(name);
      if (database?.isTransaction) database.exec('ROLLBACK');
    }
    this.#connections.clear();
  }
}
