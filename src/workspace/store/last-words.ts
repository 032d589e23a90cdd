// The browser drops a write that the database hasn't begun when a page is gone, and no page can wait for it on its way
// out. So the page leaves the document in the settings' store too, which takes a text at once; the next page to open
// puts it in its place if the database never got it. While the device is full the words wait there.
import { readSetting, removeSetting, settingNames, writeSetting } from '../../shell/base/settings-store'
import { transact } from './database'
import { apart, joined, lastParts, partsOf, putTexts } from './large-parts'
import { summariseDoc } from './summaries'
import type { DocRecord } from './types'

const PREFIX = 'kelvara.last.'

/** The field of the words that holds the large parts which the database lacks. */
const PARTS = 'parts'

interface LastWords {
  record: DocRecord
  /** Absent when they were too much. */
  parts?: Record<string, string>
}

const hasBytes = (value: unknown): boolean =>
  value instanceof ArrayBuffer ||
  ArrayBuffer.isView(value) ||
  (typeof value === 'object' && value !== null && Object.values(value).some(hasBytes))

/** Leaves what the record says, all but its handle and the fields with bytes, which the stored record has. */
export function leaveLastWords(record: DocRecord): void {
  const { record: stored, parts } = apart(record)
  const { handle: _, ...words } = stored
  const texts = lastParts(record.id, parts)
  // A deck without a picture is still a deck; a sheet without some of its cells would be another one, and a text would name
  // pictures that are nowhere.
  if (!texts && record.type !== 'slides') return
  // A document too long for that store has only its write: the browser asked the user before the page went away.
  const told = Object.entries(words).filter(([, value]) => !hasBytes(value))
  writeSetting(PREFIX + record.id, JSON.stringify({ ...Object.fromEntries(told), [PARTS]: texts }))
}

/** Null for what a crash has cut short. */
function parsed(text: string | null): LastWords | null {
  try {
    const { [PARTS]: parts, ...record } = JSON.parse(text ?? '')
    return { record, parts }
  } catch {
    return null
  }
}

async function takeOver(name: string): Promise<void> {
  const words = parsed(readSetting(name))
  const isTaken =
    !words ||
    (await transact(['docs', 'versions'], 'readwrite', tx => {
      const docs = tx.objectStore('docs')
      const stored: IDBRequest<DocRecord | undefined> = docs.get(words.record.id)
      stored.onsuccess = () => {
        if (isUnread(stored.result) || !isLater(words, stored.result)) return
        const record = { ...stored.result, ...words.record }
        docs.put(record)
        putTexts(tx, record.id, words.parts ?? {})
        summariseDoc(tx, record)
      }
      return () => !isUnread(stored.result)
    }))
  if (isTaken) removeSetting(name)
}

const isLater = (words: LastWords, record: DocRecord | undefined): boolean =>
  (words.record.updated ?? 0) > (record?.updated ?? 0)

/** The words go on from a file that still has to be read: `goneOn` puts them there. */
const isUnread = (record: DocRecord | undefined): boolean => record?.importData !== undefined

let running: Promise<unknown> | undefined

/** Settles when what earlier pages left is in the database. */
export function lastWordsStored(): Promise<unknown> {
  running ??= Promise.all(
    settingNames()
      .filter(name => name.startsWith(PREFIX))
      .map(takeOver),
  )
    .catch(error => console.warn('What the last page left could not be stored', error))
    .finally(() => {
      running = undefined
    })
  return running
}

/** The record as the last page left it, also when the database still refuses that, and the parts that only it had. */
export function withLastWords<Kind extends DocRecord>(
  id: string,
  record: Kind | undefined,
): { record: Kind | undefined; parts?: Record<string, string> } {
  const words = parsed(readSetting(PREFIX + id))
  if (!words || isUnread(record) || !isLater(words, record)) return { record }
  return { record: { ...record, ...words.record } as Kind, ...(words.parts && { parts: words.parts }) }
}

/** A document that was just read from its file, as a page left it that had shown it and had no time to store it. */
export async function goneOn<Kind extends DocRecord>(read: Kind): Promise<Kind> {
  const words = parsed(readSetting(PREFIX + read.id))
  // Pictures that were read anew have other names.
  if (!words?.parts || !isLater(words, read)) return read
  return joined({ ...read, ...words.record } as Kind, await partsOf(read.id), words.parts) ?? read
}

/** The database has refused the last words so far. */
export const hasLastWords = (id: string): boolean => readSetting(PREFIX + id) !== null
