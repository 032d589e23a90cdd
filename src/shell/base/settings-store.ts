// The small settings that all pages share, a text under each key. Some browsers close the store to a page
// or fill it up; a setting that cannot be read is not set, one that cannot be written is forgotten.

export function readSetting(key: string): string | null {
  try {
    return localStorage.getItem(key)
  } catch {
    return null // The store is closed to this page: the default counts.
  }
}

/** Stores the text; false when the store refuses it. */
export function writeSetting(key: string, value: string): boolean {
  try {
    localStorage.setItem(key, value)
    return true
  } catch {
    return false // Full or closed: the caller goes on without.
  }
}

export function removeSetting(key: string): void {
  try {
    localStorage.removeItem(key)
  } catch {
    // A closed store holds nothing to remove.
  }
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
