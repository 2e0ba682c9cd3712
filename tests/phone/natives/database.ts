import Sqlite from 'libsql'
import type { Host } from './host'
import { SharedObject } from './sharedObject'

type Value = string | number | null

/** Expo's SQLite, on real databases. */
export function sqliteOn({ phone, closed }: Host) {
  class NativeDatabase extends SharedObject {
    connection: Sqlite.Database
    constructor(path: string) {
      super()
      this.connection = new Sqlite(path)
      closed.addEventListener('abort', () => this.connection.close())
    }
    async initAsync() {}
    execAsync = async (sql: string) => void this.connection.exec(sql)
    prepareAsync = async (statement: NativeStatement, sql: string) => statement.prepare(this.connection, sql)
  }

  class NativeStatement extends SharedObject {
    private statement!: Sqlite.Statement
    private columns: string[] = []
    private rows: Value[][] = []
    prepare(connection: Sqlite.Database, sql: string) {
      this.statement = connection.prepare(sql)
      this.columns = this.statement.columns().map(({ name }) => name)
    }
    async runAsync(_: NativeDatabase, params: Record<string, Value>) {
      const values = Object.values(params)
      if (this.columns.length > 0) {
        this.rows = this.statement.raw(true).all(values) as Value[][]
        return { firstRowValues: this.rows.shift() ?? [] }
      }
      const { changes, lastInsertRowid } = this.statement.run(values)
      return { changes, lastInsertRowId: Number(lastInsertRowid), firstRowValues: [] }
    }
    stepAsync = async () => this.rows.shift()
    getAllAsync = async () => this.rows.splice(0)
    getColumnNamesAsync = async () => this.columns
    async finalizeAsync() {}
  }

  return { defaultDatabaseDirectory: `${phone.folder}/databases`, NativeDatabase, NativeStatement }
}
