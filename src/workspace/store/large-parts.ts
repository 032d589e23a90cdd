// The large parts of documents, kept beside their records: pictures, sounds and films of decks, pictures of texts, and the
// cells of large sheets. Each is written once, however often its document is. They stand in the store of versions under keys that are
// arrays, as the short forms do, and versions show them too: a part stays until neither the document nor one of its
// versions names it.
import { pause } from '../bounded'
import { transact } from './database'
import { namedPictures, namesIn, namesPictures, withPictures } from './named-pictures'
import type { DocRecord, VersionRecord } from './types'

/** The texts of parts by their names, each made when it is to be written. A name never comes to mean another text. */
export type Parts = ReadonlyMap<string, () => string>

type Entry = { vid: readonly ['media', docId: string, name: string]; data: string }

const none: Parts = new Map()
const beside = new WeakMap<object, Parts>()

/** Says what an object of a record or a version only names. */
export function withParts<Holder extends object>(holder: Holder, parts: Parts): Holder {
  beside.set(holder, parts)
  return holder
}

export const partsBeside = (holder: unknown): Parts => beside.get(Object(holder)) ?? none

const keysOf = (docId: string): IDBKeyRange => IDBKeyRange.bound(['media', docId], ['media', docId, []])

/** What this page has written, and what the versions need that it has kept, by document. */
const written = new Map<string, Set<string>>()
const inVersions = new Map<string, Set<string>>()

function remember(names: Map<string, Set<string>>, docId: string, more: Iterable<string>): void {
  const known = names.get(docId) ?? new Set()
  names.set(docId, known)
  for (const name of more) known.add(name)
}

/** What was written or read once isn't made again to be measured. */
const lengths = new Map<string, number>()

/** How many characters they have together. */
export const lengthOf = (parts: Parts): number =>
  [...parts].reduce((sum, [name, text]) => sum + (lengths.get(name) ?? text().length), 0)

function put(tx: IDBTransaction, docId: string, [name, data]: readonly [string, string]): IDBRequest {
  lengths.set(name, data.length)
  remember(written, docId, [name])
  return tx.objectStore('versions').put({ vid: ['media', docId, name], data } satisfies Entry)
}

/** What this page knows to be stored, by document. */
const stored = new Map<string, Set<string>>()

/** The record as it is written, and its large parts. */
export function apart(record: DocRecord): { record: DocRecord; parts: Parts } {
  if (record.type === 'sheet') return { record, parts: partsBeside(record.wbs) }
  if (record.type === 'doc' && record.html) {
    const { html, parts } = namedPictures(record.html)
    return parts.size > 0 ? { record: { ...record, html }, parts } : { record, parts }
  }
  if (record.type !== 'slides' || !record.deck) return { record, parts: none }
  const { media = {}, ...deck } = record.deck
  const parts = new Map(Object.entries(media).map(([id, data]) => [id, () => data]))
  return { record: { ...record, deck: { ...deck, media: {} } }, parts }
}

const missing = (docId: string, parts: Parts): [string, () => string][] => {
  const known = stored.get(docId)
  return [...parts].filter(([name]) => !known?.has(name))
}

/** Writes those that aren't stored yet. */
export function putParts(tx: IDBTransaction, docId: string, parts: Parts): void {
  for (const [name, text] of missing(docId, parts)) put(tx, docId, [name, text()])
}

/** A change makes a few parts; a new document may have thousands. */
const FEW = 20
/** How long the page may stand still for the texts that are made in one go, in ms. */
const STRETCH = 25
/** So many signs go into one transaction. Each has to wait for the disk. */
const TOGETHER = 4_000_000

/**
 * Safari keeps a page that was left with all that it had begun, and no other page gets at the store meanwhile. The record isn't
 * written yet: nothing is lost, and a page that comes back tries again.
 */
function endWithPage(tx: IDBTransaction): void {
  const end = () => tx.abort()
  addEventListener('pagehide', end)
  for (const type of ['complete', 'abort'])
    tx.addEventListener(type, () => removeEventListener('pagehide', end))
}

/**
 * Writes many parts before the record that names them, some at a time, so that the page goes on meanwhile. For a few it does
 * nothing and takes no time: a page on its way out has none.
 */
export async function putAhead(docId: string, parts: Parts): Promise<void> {
  const left = missing(docId, parts)
  if (left.length <= FEW) return
  for (let start = 0; start < left.length; ) {
    await pause(0)
    const first = start
    start = await transact(['versions'], 'readwrite', tx => {
      endWithPage(tx)
      let [at, size] = [first, 0]
      // The transaction stays open for what follows an answer.
      const more = (): void => {
        const end = performance.now() + STRETCH
        let request: IDBRequest | undefined
        while (at < left.length && size < TOGETHER && performance.now() < end) {
          const [name, text] = left[at++] as (typeof left)[number]
          const data = text()
          size += data.length
          request = put(tx, docId, [name, data])
        }
        request?.addEventListener('success', more)
      }
      more()
      return () => at
    })
    remember(
      stored,
      docId,
      left.slice(first, start).map(([name]) => name),
    )
  }
}

/** Documents of which this page knows all that is stored, unless somebody else deletes some of it. */
const wellKnown = new Set<string>()

/** Finds out which parts are stored. */
export async function lookForParts(docId: string): Promise<ReadonlySet<string>> {
  // What is written until the answer comes isn't in it.
  wellKnown.delete(docId)
  const found = new Set(await storedNames(docId))
  stored.set(docId, found)
  return found
}

/**
 * Says of parts that were just written or long ago whether all are there. Another page may have deleted the document in
 * between, and what was written long ago with it.
 */
export async function allStored(docId: string, parts: Parts): Promise<boolean> {
  if (!parts.size) return true
  const known = new Set([...(stored.get(docId) ?? []), ...parts.keys()])
  // A large sheet has thousands: they are counted after each entry, and only listed when some are missing.
  const isComplete = wellKnown.delete(docId) && (await countStored(docId)) === known.size
  if (isComplete) stored.set(docId, known)
  const found = isComplete ? known : await lookForParts(docId)
  wellKnown.add(docId)
  return [...parts.keys()].every(name => found.has(name))
}

/** A version keeps these, whatever becomes of the document. To be called before they are written. */
export const keepParts = (docId: string, parts: Parts): void => remember(inVersions, docId, parts.keys())

/** So many parts that nobody needs any more are worth a transaction. */
const MANY = 1000

/**
 * Gives up what this page has written and written anew since: a sheet that is sorted again and again would fill the device.
 * An undo that leads back to it writes it once more.
 */
export async function dropReplaced(docId: string, parts: Parts): Promise<void> {
  const own = written.get(docId) ?? new Set()
  const idle = [...own].filter(name => !parts.has(name) && !inVersions.get(docId)?.has(name))
  if (idle.length < MANY) return
  for (const name of idle) for (const names of [own, stored.get(docId)]) names?.delete(name)
  await transact(['versions'], 'readwrite', tx => {
    for (const name of idle) tx.objectStore('versions').delete(['media', docId, name])
    return () => undefined
  })
}

/** Issues the request for a document's parts and gives how to read them. */
export function readParts(tx: IDBTransaction, docId: string): () => Record<string, string> {
  const request: IDBRequest<Entry[]> = tx.objectStore('versions').getAll(keysOf(docId))
  return () => Object.fromEntries(request.result.map(({ vid, data }) => [vid[2], data]))
}

const asParts = (texts: Record<string, string>): Parts =>
  new Map(Object.entries(texts).map(([name, text]) => [name, () => text]))

/**
 * The record as it was before its parts were put beside it. `last` are those that a page has left elsewhere: they still have
 * to be stored.
 */
export function joined<Kind extends DocRecord>(
  record: Kind | undefined,
  there: Record<string, string>,
  last: Record<string, string> = {},
): Kind | undefined {
  const isText = record?.type === 'doc' && namesPictures(record.html)
  if (!isText && record?.type !== 'sheet' && record?.type !== 'slides') return record
  stored.set(record.id, new Set(Object.keys(there)))
  const texts = { ...there, ...last }
  for (const [name, text] of Object.entries(texts)) lengths.set(name, text.length)
  if (record.type === 'sheet' && record.wbs) withParts(record.wbs, asParts(texts))
  if (record.type === 'doc') return { ...record, html: withPictures(record.html ?? '', texts) }
  if (record.type !== 'slides' || !record.deck) return record
  return { ...record, deck: { ...record.deck, media: { ...texts, ...record.deck.media } } }
}

/** Few enough signs to be left in the settings' store. */
const SHORT = 1_000_000

/** What a page on its way out leaves beside the record; undefined when that is too much. */
export function lastParts(docId: string, parts: Parts): Record<string, string> | undefined {
  const texts: Record<string, string> = {}
  let length = 0
  for (const [name, text] of missing(docId, parts)) {
    texts[name] = text()
    length += texts[name].length
    if (length > SHORT) return undefined
  }
  return texts
}

export const putTexts = (tx: IDBTransaction, docId: string, texts: Record<string, string>): void => {
  for (const text of Object.entries(texts)) put(tx, docId, text)
}

export const forgetParts = (tx: IDBTransaction, docId: string) =>
  tx.objectStore('versions').delete(keysOf(docId))

/** All that is stored for a document, also what only its versions show. */
export const partsOf = (docId: string): Promise<Record<string, string>> =>
  transact(['versions'], 'readonly', tx => readParts(tx, docId))

/** Gives up what neither the document nor a version of it names; what the stored text shows needn't be told. */
export async function dropUnusedParts(docId: string, used: Iterable<string>): Promise<void> {
  const idle = new Set(await storedNames(docId))
  for (const name of used) idle.delete(name)
  if (!idle.size) return
  await transact(['docs', 'versions'], 'readwrite', tx => {
    const text: IDBRequest<DocRecord | undefined> = tx.objectStore('docs').get(docId)
    text.onsuccess = () => {
      if (text.result?.type === 'doc') for (const name of namesIn(text.result.html ?? '')) idle.delete(name)
    }
    const versions = tx.objectStore('versions')
    const reading: IDBRequest<IDBCursorWithValue | null> = versions.index('docId').openCursor(docId)
    reading.onsuccess = () => {
      const cursor = reading.result
      if (cursor) {
        const { data } = cursor.value as VersionRecord
        const text = typeof data === 'string' ? data : JSON.stringify(data)
        for (const [, name = ''] of text.matchAll(/"([^"\\]+)(?=")/g)) idle.delete(name)
        cursor.continue()
      } else {
        for (const name of idle) {
          versions.delete(['media', docId, name])
          stored.get(docId)?.delete(name)
        }
      }
    }
    return () => undefined
  })
}

function countStored(docId: string): Promise<number> {
  return transact(['versions'], 'readonly', tx => {
    const request = tx.objectStore('versions').count(keysOf(docId))
    return () => request.result
  })
}

function storedNames(docId: string): Promise<string[]> {
  return transact(['versions'], 'readonly', tx => {
    const request = tx.objectStore('versions').getAllKeys(keysOf(docId))
    return () => request.result.map(key => String((key as IDBValidKey[])[2]))
  })
}
