import { getDb } from '@/lib/database/connection'
import { transaction } from '@/lib/database/transaction'
import { emit } from '@/lib/events'

// Nothing makes scans yet; rows may be there from the app's other versions.

export async function deleteScan(id: string): Promise<void> {
  const db = getDb()
  transaction(db, () => {
    db.run('DELETE FROM scans WHERE id = ?', [id])
    db.run('DELETE FROM scan_translations WHERE scan_id = ?', [id])
  })
  emit('scans-changed')
}

export async function deleteAllScans(): Promise<void> {
  const db = getDb()
  transaction(db, () => db.exec('DELETE FROM scans; DELETE FROM scan_translations;'))
  emit('scans-changed')
}
