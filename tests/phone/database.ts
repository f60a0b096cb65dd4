/**
 * Answers the app's SQL by the first words of each statement, with the test's `stored` record as
 * the only table. Preparing a statement keeps its SQL, running it reads or changes the record, and
 * the rows come back in two parts. The record is changed in place, so the app's writes can be read
 * from it after the visit.
 */
type Row = [string];

/** Replaces the phone's native key-value database in tests. Knows only the SQL statements that the app uses. */
export function database(stored: Record<string, string>) {
  const execute = (sql: string, key: string, value: string): Row[] => {
    if (sql.startsWith('SELECT key')) return Object.keys(stored).map(name => [name]);
    if (sql.startsWith('SELECT value')) return key in stored ? [[stored[key]!]] : [];
    if (sql.startsWith('INSERT')) stored[key] = value;
    else if (sql.startsWith('DELETE')) delete stored[key];
    return [];
  };

  class NativeStatement {
    sql = '';
    laterRows: Row[] = [];
    async runAsync(_database: unknown, parameters: Record<string, string>) {
      const [first, ...others] = execute(this.sql, ...(Object.values(parameters) as [string, string]));
      // The first row goes back with the result, the others wait for `getAllAsync`. With three
      // keys stored, "SELECT key" gives one row here and two later.
      this.laterRows = others;
      return { lastInsertRowId: 0, changes: 0, firstRowValues: first ?? [] };
    }
    getColumnNamesAsync = async () => [this.sql.startsWith('SELECT key') ? 'key' : 'value'];
    stepAsync = async () => null;
    getAllAsync = async () => this.laterRows;
    resetAsync = async () => {};
    finalizeAsync = async () => {};
  }

  class NativeDatabase {
    initAsync = async () => {};
    execAsync = async () => {};
    async prepareAsync(statement: NativeStatement, sql: string) {
      statement.sql = sql;
    }
  }

  return { NativeStatement, NativeDatabase };
}
