// The words that the user has taught the spell checker: kept ones in the settings store, ignored ones for as
// long as the page lives. Several windows share the store, so it is read again before each change.
import { readSetting, removeSetting, writeSetting } from '../../shell/base/settings-store'
import { norm } from './document-words'

const setting = 'mavren.userDict'

let kept: Set<string> | undefined
const ignored = new Set<string>()

function readKept(): Set<string> | undefined {
  try {
    const words: unknown = JSON.parse(readSetting(setting) ?? '[]')
    return Array.isArray(words) ? new Set(words.filter(word => typeof word === 'string')) : undefined
  } catch {
    return undefined // Not ours or broken: as if nothing were kept.
  }
}

const keptWords = () => (kept ??= readKept() ?? new Set())

export const isPersonal = (key: string): boolean => keptWords().has(key) || ignored.has(key)

export const personalWordCount = (): number => keptWords().size

export function addToDict(word: string): void {
  const before = keptWords()
  kept = readKept() ?? before
  kept.add(norm(word))
  // A store that refuses keeps the words for this page only.
  if (!writeSetting(setting, JSON.stringify([...kept]))) for (const known of before) kept.add(known)
}

export function ignore(word: string): void {
  ignored.add(norm(word))
}

export function clearPersonalWords(): void {
  kept = new Set()
  removeSetting(setting)
}

/** Takes over what other windows add or clear. */
export function followOtherWindows(changed: () => void): void {
  addEventListener('storage', ({ key }) => {
    if (key !== setting && key !== null) return
    kept = undefined
    changed()
  })
}
