// What somebody else wrote to a document's file, on its way to the page that will show the document. It stands beside the
// record, which another page may be writing meanwhile.
import { transact } from './database'
import type { FileMark } from './types'

/** What stands in a document's file, or in its file on the drive, and not in the document. */
export interface NewerFile {
  where: 'file' | 'drive'
  bytes: ArrayBuffer
  mark: FileMark
  /** The user has already said that it takes the place of the document. */
  wanted?: boolean
}

const keyOf = (docId: string) => ['file', docId]

export const leaveNewer = (docId: string, newer: NewerFile): Promise<void> =>
  transact(['versions'], 'readwrite', tx => {
    tx.objectStore('versions').put({ vid: keyOf(docId), newer })
    return () => undefined
  })

export const leftNewer = (docId: string): Promise<NewerFile | undefined> =>
  transact(['versions'], 'readonly', tx => {
    const request: IDBRequest<{ newer: NewerFile } | undefined> = tx.objectStore('versions').get(keyOf(docId))
    return () => request.result?.newer
  })

/**
 * What this suite itself has written to the file. It stands beside the record, which is too large to be written after each
 * automatic save; else a page that crashed would take its own file for somebody else's.
 */
export const noteWritten = (docId: string, mark: FileMark): Promise<void> =>
  transact(['versions'], 'readwrite', tx => {
    tx.objectStore('versions').put({ vid: ['mark', docId], mark })
    return () => undefined
  })

export const lastWritten = (docId: string): Promise<FileMark | undefined> =>
  transact(['versions'], 'readonly', tx => {
    const request: IDBRequest<{ mark: FileMark } | undefined> = tx
      .objectStore('versions')
      .get(['mark', docId])
    return () => request.result?.mark
  })

export const forgetNewer = (docId: string): Promise<void> =>
  transact(['versions'], 'readwrite', tx => {
    tx.objectStore('versions').delete(keyOf(docId))
    return () => undefined
  })
