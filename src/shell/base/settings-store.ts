// The small settings that all pages share, a text under each key. Some browsers close the store to a page
// or fill it up; a setting that cannot be read is not set, one that cannot be written is forgotten.
import { publish, published } from './publish'

export function readSetting(key: string): string | null {
  const newer = carried()[key]
  try {
    const value = localStorage.getItem(key)
    if (!newer || value === newer.value) return value
    // The store had not heard of it yet.
    if (newer.value === null) localStorage.removeItem(key)
    else localStorage.setItem(key, newer.value)
  } catch {
    // The store is closed to this page: the default counts.
  }
  return newer?.value ?? null
}

/** Stores the text; false when the store refuses it. */
export function writeSetting(key: string, value: string): boolean {
  carry(key, value)
  try {
    localStorage.setItem(key, value)
    return true
  } catch {
    return false // Full or closed: the caller goes on without.
  }
}

export function removeSetting(key: string): void {
  carry(key, null)
  try {
    localStorage.removeItem(key)
  } catch {
    // A closed store holds nothing to remove.
  }
}

// Between pages that are opened straight from the disk, browsers hide for a moment what the page before has stored. What the
// next page has to know at once, such as the language, therefore goes along with the window.

interface Carried {
  value: string | null
  /** When it was set, in ms. */
  at: number
}

const MARK = 'kelvara:'
/** By then the store tells it again; another window may have changed it since. */
const FRESH = 60_000
/** Longer texts are no settings. */
const LONGEST = 500

const isFromDisk = (): boolean => globalThis.location?.protocol === 'file:'

function carried(): Partial<Record<string, Carried>> {
  const name = published<string>('name')
  if (!isFromDisk() || !name?.startsWith(MARK)) return {}
  try {
    const all = Object.entries(JSON.parse(name.slice(MARK.length)) as Record<string, Carried>)
    return Object.fromEntries(all.filter(([, { at }]) => Date.now() - at < FRESH))
  } catch {
    return {} // Somebody else's name.
  }
}

function carry(key: string, value: string | null): void {
  if (!isFromDisk() || (value?.length ?? 0) > LONGEST) return
  const all = { ...carried(), [key]: { value, at: Date.now() } satisfies Carried }
  publish({ name: MARK + JSON.stringify(all) })
}

/** The keys of all settings. */
export function settingNames(): string[] {
  try {
    return Object.keys(localStorage)
  } catch {
    return [] // A closed store.
  }
}

/** A setting kept as a JSON object; anything else there counts as an empty one. */
export function readRecord(key: string): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(readSetting(key) ?? '{}')
    return typeof value === 'object' && value !== null && !Array.isArray(value) ? { ...value } : {}
  } catch {
    return {} // Not JSON: somebody else's or a broken write.
  }
}
