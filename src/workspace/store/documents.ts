// The one road into the document database: records of all kinds of documents and their saved versions.
// Records are written whole, nothing is merged; the lock keeps a single writing window for each document.
import { _t } from '../../shell/texts/translate'
import { toldWhenLong, transact } from './database'
import { announceDeletion } from './deletions'
import { withBytes, withFile } from './file-bytes'
import { newId, newVersionId } from './ids'
import {
  allStored,
  apart,
  dropReplaced,
  forgetParts,
  joined,
  keepParts,
  lengthOf,
  lookForParts,
  type Parts,
  partsBeside,
  putAhead,
  putParts,
  readParts,
} from './large-parts'
import { hasLastWords, lastWordsStored, withLastWords } from './last-words'
import { DocLock } from './lock'
import { namesPictures } from './named-pictures'
import {
  docSummaries,
  forgetDoc,
  forgetVersion,
  summariseDoc,
  summariseVersion,
  versionSummaries,
} from './summaries'
import type {
  DocKind,
  DocListItem,
  DocRecord,
  RecordOf,
  VersionInfo,
  VersionPayload,
  VersionRecord,
} from './types'

/** The newest versions that a document keeps. */
export const MAX_VERSIONS = 50

export interface DocumentStore {
  /** Undefined when there is no such record, or none of the kind that is asked for. */
  get<Kind extends DocKind = DocKind>(id: string, kind?: Kind): Promise<RecordOf<Kind> | undefined>
  /** Resolves with the id once the record is on the disk. Refused in a window that only views the document. */
  put(record: DocRecord): Promise<string>
  /** Removes the record and all its versions together. */
  del(id: string): Promise<void>
  /** Every record in short, the last changed first. */
  list(): Promise<DocListItem[]>
  newId(): string
  /** `parts` are those that its data names, where the data itself doesn't bring them. */
  addVersion(docId: string, payload: VersionPayload, parts?: Parts): Promise<string>
  /** Newest first, without their content. */
  listVersions(docId: string): Promise<VersionInfo[]>
  getVersion(vid: string): Promise<VersionRecord | undefined>
}

let lastVersionAt = 0
let isKept = false
/** Some browsers keep no files in a private window. Undefined until it was tried. */
let keepsFiles: boolean | undefined

/** The documents stand nowhere else: the browser must not empty its store when the device gets full. */
function askToKeep(): void {
  if (isKept) return
  isKept = true
  navigator.storage?.persist?.().catch(error => console.warn('The browser may empty its store', error))
}

async function read<Kind extends DocKind>(id: string, kind?: Kind): Promise<RecordOf<Kind> | undefined> {
  await lastWordsStored()
  const found = await transact(['docs', 'versions'], 'readonly', tx => {
    const request: IDBRequest<RecordOf<Kind> | undefined> = tx.objectStore('docs').get(id)
    let parts: () => Record<string, string> = () => ({})
    request.onsuccess = () => {
      const { result } = request
      // Most texts have no pictures, and their versions are read when somebody looks at them.
      if (result?.type !== 'doc' || namesPictures(result.html) || hasLastWords(id)) parts = readParts(tx, id)
    }
    return () => {
      const { record, parts: last } = withLastWords(id, request.result)
      return kind && record?.type !== kind ? undefined : joined(record, parts(), last)
    }
  })
  return withBytes(found)
}

async function listed(): Promise<DocListItem[]> {
  await lastWordsStored()
  return (await docSummaries()).sort((a, b) => (b.updated ?? 0) - (a.updated ?? 0))
}

export const Store: DocumentStore = {
  get: (id, kind) => toldWhenLong(read(id, kind)),

  async put(whole) {
    if (DocLock.isReadOnly(whole.id)) throw new Error(_t('Hujjat boshqa oynada ochiq — faqat koʻrish rejimi'))
    const { record, parts } = apart(whole)
    await putAhead(record.id, parts)
    let written = keepsFiles === false ? record : withFile(record)
    const write = () =>
      transact(
        ['docs', 'versions'],
        'readwrite',
        tx => {
          tx.objectStore('docs').put(written)
          summariseDoc(tx, record)
          putParts(tx, record.id, parts)
          // A page that is closing may not live to see the end of it. Safari hangs when a file is refused after that.
          if (written === record || keepsFiles) tx.commit?.()
          return () => record.id
        },
        // A browser that keeps no files refuses them each time.
        written === record || keepsFiles ? undefined : 1,
      )
    const id = await write().catch(async error => {
      if (written === record) throw error
      written = record
      const saved = await write()
      keepsFiles = false
      return saved
    })
    if (written !== record) keepsFiles = true
    if (!(await allStored(id, parts))) await write()
    if (record.type === 'sheet') await dropReplaced(id, parts)
    askToKeep()
    return id
  },

  async del(id) {
    await transact(['docs', 'versions'], 'readwrite', tx => {
      tx.objectStore('docs').delete(id)
      forgetDoc(tx, id)
      forgetParts(tx, id)
      for (const kind of ['file', 'mark']) tx.objectStore('versions').delete([kind, id])
      const versions = tx.objectStore('versions')
      const keys = versions.index('docId').getAllKeys(id)
      keys.onsuccess = () => {
        for (const key of keys.result) versions.delete(key)
      }
      return () => undefined
    })
    announceDeletion(id)
  },

  list: () => toldWhenLong(listed()),

  newId,

  async addVersion(docId, payload, parts = partsBeside(payload.data)) {
    keepParts(docId, parts)
    // Those of earlier versions needn't be written again.
    if (parts.size > 0) await lookForParts(docId)
    await putAhead(docId, parts)
    // Two versions of one moment still have an order.
    lastVersionAt = Math.max(Date.now(), lastVersionAt + 1)
    const vid = newVersionId(docId, lastVersionAt)
    const size = payload.size + lengthOf(parts)
    const record: VersionRecord = { ...payload, size, vid, docId, ts: lastVersionAt }
    return transact(['versions'], 'readwrite', tx => {
      const versions = tx.objectStore('versions')
      versions.put(record)
      putParts(tx, docId, parts)
      summariseVersion(tx, record)
      const keys: IDBRequest<IDBValidKey[]> = versions.index('docId').getAllKeys(docId)
      keys.onsuccess = () => {
        // Keys of one document sort by time; the new one is the newest even when a clock was set back.
        const older = (keys.result as string[]).filter(key => key !== vid)
        for (const key of older.slice(0, Math.max(0, older.length + 1 - MAX_VERSIONS))) {
          versions.delete(key)
          forgetVersion(tx, key)
        }
      }
      return () => vid
    })
  },

  listVersions: async docId => (await versionSummaries(docId)).sort((a, b) => b.ts - a.ts),

  getVersion: vid =>
    transact(['versions'], 'readonly', tx => {
      const request: IDBRequest<VersionRecord | undefined> = tx.objectStore('versions').get(vid)
      return () => request.result
    }),
}
