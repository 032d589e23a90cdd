// The browser drops a write that the database hasn't begun when a page is gone, and no page can wait for it on its way
// out. So the page leaves the document in the settings' store too, which takes a text at once; the next page to open
// puts it in its place if the database never got it. While the device is full the words wait there.
import { readSetting, removeSetting, settingNames, writeSetting } from '../../shell/base/settings-store'
import { transact } from './database'
import { apart, lastParts, putTexts } from './large-parts'
import { summariseDoc } from './summaries'
import type { DocRecord } from './types'

const PREFIX = 'kelvara.last.'

/** The field of the words that holds the large parts which the database lacks. */
const PARTS = 'parts'

interface LastWords {
  record: DocRecord
  parts: Record<string, string>
}

/** Leaves what the record says, all but its bytes and handles, which the stored record has. */
export function leaveLastWords(record: DocRecord): void {
  const plain = (_: string, value: unknown) =>
    value instanceof ArrayBuffer || ArrayBuffer.isView(value) ? undefined : value
  const { record: stored, parts } = apart(record)
  const { handle: _, ...words } = stored
  const texts = lastParts(record.id, parts)
  // A deck without a picture is still a deck; a sheet without some of its cells would be another one.
  if (!texts && record.type === 'sheet') return
  // A document too long for that store has only its write: the browser asked the user before the page went away.
  writeSetting(PREFIX + record.id, JSON.stringify({ ...words, [PARTS]: texts }, plain))
}

/** Null for what a crash has cut short. */
function parsed(text: string | null): LastWords | null {
  try {
    const { [PARTS]: parts = {}, ...record } = JSON.parse(text ?? '')
    return { record, parts }
  } catch {
    return null
  }
}

async function takeOver(name: string): Promise<void> {
  const words = parsed(readSetting(name))
  if (words)
    await transact(['docs', 'versions'], 'readwrite', tx => {
      const docs = tx.objectStore('docs')
      const stored: IDBRequest<DocRecord | undefined> = docs.get(words.record.id)
      stored.onsuccess = () => {
        if ((stored.result?.updated ?? 0) >= (words.record.updated ?? 0)) return
        const record = { ...stored.result, ...words.record }
        docs.put(record)
        putTexts(tx, record.id, words.parts)
        summariseDoc(tx, record)
      }
      return () => undefined
    })
  removeSetting(name)
}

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
  if (!words || (words.record.updated ?? 0) <= (record?.updated ?? 0)) return { record }
  return { record: { ...record, ...words.record } as Kind, parts: words.parts }
}

/** The database has refused the last words so far. */
export const hasLastWords = (id: string): boolean => readSetting(PREFIX + id) !== null
