export type SqlValue = string | number | null;
export type SqlRow = Record<string, SqlValue>;

/** What the stores need of a database connection. */
export interface SqlStatements {
  run(statement: string, values?: SqlValue[]): Promise<void>;
  all<Row = SqlRow>(query: string, values?: SqlValue[]): Promise<Row[]>;
  get<Row = SqlRow>(query: string, values?: SqlValue[]): Promise<Row | undefined>;
}

export interface SqlDatabase extends SqlStatements {
  /** Runs a script of several statements, each ending in ";" at the end of its line. */
  exec(script: string): Promise<void>;
  /** Keeps everything that the work does with the handle it is given, or nothing of it. */
  tx<T>(work: (inside: SqlStatements) => Promise<T>): Promise<T>;
}

/** One raw connection, whose transaction covers whatever is sent over it. */
export interface SqlConnection {
  exec(script: string): Promise<void>;
  run(statement: string, values: SqlValue[]): Promise<void>;
  all(query: string, values: SqlValue[]): Promise<SqlRow[]>;
  begin(): Promise<void>;
  commit(): Promise<void>;
  rollback(): Promise<void>;
}

/**
 * Lets the tasks that share a connection take turns. Without it a transaction would take in the
 * statements of tasks that happen to run meanwhile, and undo them when it fails.
 */
export function shareConnection(connection: SqlConnection): SqlDatabase {
  let lastTurn: Promise<unknown> = Promise.resolve();
  const inTurn = <T>(work: () => Promise<T>): Promise<T> => {
    const turn = lastTurn.then(work);
    lastTurn = turn.catch(() => {});
    return turn;
  };

  const inside: SqlStatements = {
    run: (statement, values = []) => connection.run(statement, values),
    all: <Row>(query: string, values: SqlValue[] = []) => connection.all(query, values) as Promise<Row[]>,
    get: async <Row>(query: string, values: SqlValue[] = []) =>
      (await connection.all(query, values))[0] as Row | undefined,
  };

  return {
    exec: (script) => inTurn(() => connection.exec(script)),
    run: (statement, values) => inTurn(() => inside.run(statement, values)),
    all: (query, values) => inTurn(() => inside.all(query, values)),
    get: (query, values) => inTurn(() => inside.get(query, values)),
    tx: (work) =>
      inTurn(async () => {
        await connection.begin();
        try {
          const result = await work(inside);
          await connection.commit();
          return result;
        } catch (failure) {
          await connection.rollback().catch(() => {});
          throw failure;
        }
      }),
  };
}

/** The number of parameters that every build of the database takes in one statement. */
const MAX_PARAMETERS = 900;

/**
 * Inserts rows, or overwrites those with the same key. Many rows go in one statement, since each
 * statement crosses from the web view to the phone and back.
 */
export async function upsertRows(
  db: SqlStatements,
  { table, columns, key }: { table: string; columns: string[]; key: string[] },
  rows: SqlValue[][],
): Promise<void> {
  const rowsPerStatement = Math.floor(MAX_PARAMETERS / columns.length);
  const marks = `(${columns.map(() => '?').join(', ')})`;
  const changes = columns
    .filter((column) => !key.includes(column))
    .map((column) => `${column} = excluded.${column}`);
  for (let start = 0; start < rows.length; start += rowsPerStatement) {
    const slice = rows.slice(start, start + rowsPerStatement);
    await db.run(
      `INSERT INTO ${table} (${columns.join(', ')}) VALUES ${slice.map(() => marks).join(', ')}
       ON CONFLICT (${key.join(', ')}) DO UPDATE SET ${changes.join(', ')}`,
      slice.flat(),
    );
  }
}
