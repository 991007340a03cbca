import type { Database } from './connection'
import { LATEST_TIME } from './edit-time'
import { columnDefinitions, type TableName } from './schema'

/**
 * SQLite takes any value in any column, and one that its column isn't made for, text for a time, would bring down
 * whatever reads it. It becomes what a new row has there. A row that nothing can name any more goes, and a setting
 * without its value.
 */
export function mendValues(db: Database, table: TableName): void {
  const columns = db.all<{ name: string; pk: number }>('SELECT name, pk FROM pragma_table_info(?)', [table])
  const keys = columns.filter(({ name, pk }) => pk > 0 || name === 'value').map(({ name }) => name)
  db.exec(`DELETE FROM ${table} WHERE ${keys.map((key) => `typeof(${key}) <> 'text'`).join(' OR ')}`)

  const rules = [...columnDefinitions(table)]
    .filter(([name]) => !keys.includes(name) && columns.some((column) => column.name === name))
    .map(([name, definition]) => ({ name, ...ruleOf(name, definition) }))
  if (rules.length > 0)
    db.exec(`
      UPDATE OR IGNORE ${table}
      SET ${rules.map(({ name, fits, otherwise }) => `${name} = iif(${fits}, ${name}, ${otherwise})`).join(', ')}
      WHERE NOT (${rules.map(({ fits }) => fits).join(' AND ')})
    `)
}

const isText = (definition: string) => definition.startsWith('TEXT')
const isOptional = (definition: string) => !definition.includes('NOT NULL')

/** What a row that says nothing of a column has there, as SQL. */
export function initialValue(definition: string): string {
  const [, initial] = /DEFAULT (.+)$/.exec(definition) ?? []
  return initial ?? (isOptional(definition) ? 'NULL' : isText(definition) ? "''" : '0')
}

function ruleOf(name: string, definition: string) {
  // text and bytes are larger than every number, and no number in here is larger than a time
  const fits = isText(definition)
    ? `typeof(${name}) = 'text'`
    : `ifnull(${name} BETWEEN -${LATEST_TIME} AND ${LATEST_TIME}, 0)`
  return {
    fits: isOptional(definition) ? `(${name} IS NULL OR ${fits})` : fits,
    otherwise: initialValue(definition),
  }
}
