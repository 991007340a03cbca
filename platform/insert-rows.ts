import type { Insert } from './database.types'

/** An insert of one row from its values, which is quickest where SQLite runs beside the app's own code. */
export const valuesInsert = ({ into, columns, onConflict = '' }: Insert): string =>
  `${into} (${columns.join(', ')}) VALUES (${columns.map(() => '?').join(', ')}) ${onConflict}`

/**
 * An insert of all rows from one JSON text: a phone takes longer to hand a value over to SQLite than that takes
 * to store it.
 */
export const jsonInsert = ({ into, columns, onConflict = '' }: Insert): string => `
  WITH given AS MATERIALIZED (SELECT jsonb(value) AS row FROM json_each(?))
  ${into} (${columns.join(', ')})
  SELECT ${columns.map((_, i) => `row ->> ${i}`).join(', ')} FROM given WHERE true ${onConflict}`
