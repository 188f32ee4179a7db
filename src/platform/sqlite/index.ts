export type SqlValue = string | number | null;

export type Database = {
  /** Runs one statement with bound values, and gives its rows. */
  query<Row>(sql: string, ...values: SqlValue[]): Promise<Row[]>;
};

/** Opens a database, and creates it when it is missing. The browser runs the same engine, which is fetched only now. */
export async function openDatabase(name: string): Promise<Database> {
  const { openDatabaseAsync } = await import('expo-sqlite');
  const database = await openDatabaseAsync(name);
  return { query: (sql, ...values) => database.getAllAsync(sql, values) };
}
