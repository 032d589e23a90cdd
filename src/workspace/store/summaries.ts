// Short forms of records and versions, kept beside them: a list must not read every document whole. They stand
// in the store of versions under keys that are arrays, which no version has, and are written and deleted in the
// transaction of what they sum up. What has none yet, from an older database, is read once and gets one.
import { transact } from './database'
import type { DocListItem, DocPlace, DocRecord, VersionInfo, VersionRecord } from './types'

type Key = readonly [kind: 'doc', id: string] | readonly [kind: 'version', docId: string, vid: string]

const docKey = (id: string): Key => ['doc', id]
const versionKey = (vid: string): Key => ['version', vid.slice(0, vid.lastIndexOf(':')), vid]

/** Every key that begins like this one: an array sorts after all texts. */
const under = (...start: string[]): IDBKeyRange => IDBKeyRange.bound(start, [...start, []])

const put = (tx: IDBTransaction, key: Key, summary: DocSummary | { item: VersionInfo }) =>
  tx.objectStore('versions').put({ vid: key, ...summary })

/** What a list shows of a document, and where it stands outside. */
interface DocSummary {
  item: DocListItem
  place: DocPlace
}

function docSummary({ id, type, name, updated, driveDirty, session, ...record }: DocRecord): DocSummary {
  // A PDF keeps its unsaved work apart.
  const isAhead = Boolean(record.fileBehind || ('pending' in record && record.pending))
  return {
    item: {
      id,
      type,
      name,
      updated,
      driveDirty: Boolean(driveDirty),
      sessionOpen: Boolean(session?.open),
      ...(isAhead && { isAhead }),
      ...((record.partly || record.unread) && { isDamaged: true }),
    },
    place: {
      id,
      type,
      name,
      updated,
      handle: record.handle,
      fileMark: record.fileMark,
      fileBehind: isAhead,
      copies: record.copies,
      driveId: record.driveId,
      driveMark: record.driveMark,
    },
  }
}

const versionInfo = ({ data: _data, kind: _kind, ...info }: VersionRecord): VersionInfo => info

export const summariseDoc = (tx: IDBTransaction, record: DocRecord) =>
  put(tx, docKey(record.id), docSummary(record))

export const summariseVersion = (tx: IDBTransaction, version: VersionRecord) =>
  put(tx, versionKey(version.vid), { item: versionInfo(version) })

/** Deletes a record's short form and those of all its versions. */
export function forgetDoc(tx: IDBTransaction, id: string): void {
  tx.objectStore('versions').delete(IDBKeyRange.only(docKey(id)))
  tx.objectStore('versions').delete(under('version', id))
}

export const forgetVersion = (tx: IDBTransaction, vid: string) =>
  tx.objectStore('versions').delete(IDBKeyRange.only(versionKey(vid)))

/** The short forms of all records. */
const allDocs = (): Promise<DocSummary[]> =>
  summaries<DocSummary>(
    tx => tx.objectStore('docs').getAllKeys(),
    under('doc'),
    // An older version didn't tell the place.
    ({ item, place }) => (place ? item.id : ''),
    (tx, id) => readOnce(tx.objectStore('docs').get(id), docSummary, doc => put(tx, docKey(id), doc)),
  )

export const docSummaries = async (): Promise<DocListItem[]> => (await allDocs()).map(({ item }) => item)

/** Where all documents stand outside of the suite. */
export const docPlaces = async (): Promise<DocPlace[]> => (await allDocs()).map(({ place }) => place)

/** The short forms of a document's versions. */
export const versionSummaries = async (docId: string): Promise<VersionInfo[]> => {
  const versions = await summaries<{ item: VersionInfo }>(
    tx => tx.objectStore('versions').index('docId').getAllKeys(docId),
    under('version', docId),
    ({ item }) => item.vid,
    (tx, vid) =>
      readOnce(
        tx.objectStore('versions').get(vid),
        (version: VersionRecord) => ({ item: versionInfo(version) }),
        version => put(tx, versionKey(vid), version),
      ),
  )
  return versions.map(({ item }) => item)
}

async function summaries<Summary>(
  allKeys: (tx: IDBTransaction) => IDBRequest<IDBValidKey[]>,
  range: IDBKeyRange,
  keyOf: (summary: Summary) => string,
  sumUp: (tx: IDBTransaction, key: string) => () => Summary | undefined,
): Promise<Summary[]> {
  const { keys, rows } = await transact(['docs', 'versions'], 'readonly', tx => {
    const keys = allKeys(tx)
    const rows: IDBRequest<Summary[]> = tx.objectStore('versions').getAll(range)
    return () => ({ keys: keys.result as string[], rows: rows.result })
  })
  const known = new Map(rows.map(row => [keyOf(row), row]))
  const all: Summary[] = []
  for (const key of keys) {
    // One at a time, so that no two large documents are in memory together.
    const one = known.get(key) ?? (await transact(['docs', 'versions'], 'readwrite', tx => sumUp(tx, key)))
    if (one) all.push(one)
  }
  return all
}

function readOnce<Whole, Summary>(
  request: IDBRequest<Whole | undefined>,
  reduce: (whole: Whole) => Summary,
  store: (summary: Summary) => unknown,
): () => Summary | undefined {
  let summary: Summary | undefined
  request.onsuccess = () => {
    if (!request.result) return
    summary = reduce(request.result)
    store(summary)
  }
  return () => summary
}
