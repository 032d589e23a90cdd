// Pictures, sounds and films of decks, kept beside their records: a film is written once, however often its deck is
// written. They stand in the store of versions under keys that are arrays, as the short forms do, and versions show them
// too: a medium stays until neither the deck nor one of its versions names it.
import { transact } from './database'
import type { DocRecord, VersionRecord } from './types'

/** Media id → data address. */
export type DeckMedia = Record<string, string>

type Entry = { vid: readonly ['media', docId: string, id: string]; data: string }

const keysOf = (docId: string): IDBKeyRange => IDBKeyRange.bound(['media', docId], ['media', docId, []])

/** What this page knows to be stored, by document. */
const stored = new Map<string, Set<string>>()

/** The record as it is written, and the media of its deck. */
export function apart(record: DocRecord): { record: DocRecord; media: DeckMedia } {
  if (record.type !== 'slides' || !record.deck) return { record, media: {} }
  return { record: { ...record, deck: { ...record.deck, media: {} } }, media: record.deck.media ?? {} }
}

/** Writes those that aren't stored yet. */
export function putMedia(tx: IDBTransaction, docId: string, media: DeckMedia): void {
  const known = stored.get(docId)
  for (const [id, data] of Object.entries(media))
    if (!known?.has(id)) tx.objectStore('versions').put({ vid: ['media', docId, id], data } satisfies Entry)
}

/**
 * Says, once they are written, whether all are there. Another page may have deleted the document in between, and what
 * was written long ago with it.
 */
export async function allStored(docId: string, media: DeckMedia): Promise<boolean> {
  const ids = Object.keys(media)
  if (!ids.length) return true
  const found = new Set(await storedIds(docId))
  stored.set(docId, found)
  return ids.every(id => found.has(id))
}

/** Issues the request for a deck's media and gives how to read it. */
export function readMedia(tx: IDBTransaction, docId: string): () => DeckMedia {
  const request: IDBRequest<Entry[]> = tx.objectStore('versions').getAll(keysOf(docId))
  return () => Object.fromEntries(request.result.map(({ vid, data }) => [vid[2], data]))
}

/** The record as it was before its media were put beside it. */
export function joined<Kind extends DocRecord>(record: Kind | undefined, media: DeckMedia): Kind | undefined {
  if (record?.type !== 'slides' || !record.deck) return record
  return { ...record, deck: { ...record.deck, media: { ...media, ...record.deck.media } } }
}

export const forgetMedia = (tx: IDBTransaction, docId: string) =>
  tx.objectStore('versions').delete(keysOf(docId))

/** All that is stored for a deck, also what only its versions show. */
export const mediaOf = (docId: string): Promise<DeckMedia> =>
  transact(['versions'], 'readonly', tx => readMedia(tx, docId))

/** Gives up what neither the deck nor a version of it names. */
export async function dropUnusedMedia(docId: string, used: DeckMedia): Promise<void> {
  const idle = new Set((await storedIds(docId)).filter(id => !Object.hasOwn(used, id)))
  if (!idle.size) return
  await transact(['versions'], 'readwrite', tx => {
    const versions = tx.objectStore('versions')
    const reading: IDBRequest<IDBCursorWithValue | null> = versions.index('docId').openCursor(docId)
    reading.onsuccess = () => {
      const cursor = reading.result
      if (cursor) {
        const { data } = cursor.value as VersionRecord
        const text = typeof data === 'string' ? data : JSON.stringify(data)
        for (const id of idle) if (text.includes(`"${id}"`)) idle.delete(id)
        cursor.continue()
      } else
        for (const id of idle) {
          versions.delete(['media', docId, id])
          stored.get(docId)?.delete(id)
        }
    }
    return () => undefined
  })
}

function storedIds(docId: string): Promise<string[]> {
  return transact(['versions'], 'readonly', tx => {
    const request = tx.objectStore('versions').getAllKeys(keysOf(docId))
    return () => request.result.map(key => String((key as IDBValidKey[])[2]))
  })
}
