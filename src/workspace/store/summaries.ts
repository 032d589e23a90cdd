// Short forms of records and versions, kept beside them: a list must not read every document whole. They stand
// in the store of versions under keys that are arrays, which no version has, and are written and deleted in the
// transaction of what they sum up. What has none yet, from an older database, is read once and gets one.
import { transact } from './database'
import type { DocListItem, DocRecord, VersionInfo, VersionRecord } from './types'

type Key = readonly [kind: 'doc', id: string] | readonly [kind: 'version', docId: string, vid: string]

const docKey = (id: string): Key => ['doc', id]
const versionKey = (vid: string): Key => ['version', vid.slice(0, vid.lastIndexOf(':')), vid]

/** Every key that begins like this one: an array sorts after all texts. */
const under = (...start: string[]): IDBKeyRange => IDBKeyRange.bound(start, [...start, []])

const put = (tx: IDBTransaction, key: Key, item: DocListItem | VersionInfo) =>
  tx.objectStore('versions').put({ vid: key, item })

const listItem = ({ id, type, name, updated, driveDirty, session }: DocRecord): DocListItem => ({
  id,
  type,
  name,
  updated,
  driveDirty: Boolean(driveDirty),
  sessionOpen: Boolean(session?.open),
})

const versionInfo = ({ data: _data, kind: _kind, ...info }: VersionRecord): VersionInfo => info

export const summariseDoc = (tx: IDBTransaction, record: DocRecord) =>
  put(tx, docKey(record.id), listItem(record))

export const summariseVersion = (tx: IDBTransaction, version: VersionRecord) =>
  put(tx, versionKey(version.vid), versionInfo(version))

/** Deletes a record's short form and those of all its versions. */
export function forgetDoc(tx: IDBTransaction, id: string): void {
  tx.objectStore('versions').delete(IDBKeyRange.only(docKey(id)))
  tx.objectStore('versions').delete(under('version', id))
}

export const forgetVersion = (tx: IDBTransaction, vid: string) =>
  tx.objectStore('versions').delete(IDBKeyRange.only(versionKey(vid)))

/** The short forms of all records. */
export const docSummaries = (): Promise<DocListItem[]> =>
  summaries(
    tx => tx.objectStore('docs').getAllKeys(),
    under('doc'),
    item => item.id,
    (tx, id) => readOnce(tx.objectStore('docs').get(id), listItem, item => put(tx, docKey(id), item)),
  )

/** The short forms of a document's versions. */
export const versionSummaries = (docId: string): Promise<VersionInfo[]> =>
  summaries(
    tx => tx.objectStore('versions').index('docId').getAllKeys(docId),
    under('version', docId),
    item => item.vid,
    (tx, vid) =>
      readOnce(tx.objectStore('versions').get(vid), versionInfo, item => put(tx, versionKey(vid), item)),
  )

async function summaries<Item>(
  allKeys: (tx: IDBTransaction) => IDBRequest<IDBValidKey[]>,
  range: IDBKeyRange,
  keyOf: (item: Item) => string,
  sumUp: (tx: IDBTransaction, key: string) => () => Item | undefined,
): Promise<Item[]> {
  const { keys, rows } = await transact(['docs', 'versions'], 'readonly', tx => {
    const keys = allKeys(tx)
    const rows: IDBRequest<{ item: Item }[]> = tx.objectStore('versions').getAll(range)
    return () => ({ keys: keys.result as string[], rows: rows.result })
  })
  const known = new Map(rows.map(({ item }) => [keyOf(item), item]))
  const items: Item[] = []
  for (const key of keys) {
    // One at a time, so that no two large documents are in memory together.
    const item = known.get(key) ?? (await transact(['docs', 'versions'], 'readwrite', tx => sumUp(tx, key)))
    if (item) items.push(item)
  }
  return items
}

function readOnce<Whole, Item>(
  request: IDBRequest<Whole | undefined>,
  reduce: (whole: Whole) => Item,
  store: (item: Item) => unknown,
): () => Item | undefined {
  let item: Item | undefined
  request.onsuccess = () => {
    if (!request.result) return
    item = reduce(request.result)
    store(item)
  }
  return () => item
}
