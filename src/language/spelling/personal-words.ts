// The words that the user has taught the spell checker: kept ones in a list of the user's own, ignored ones for as long as the
// page lives.
import { ownList } from '../../shell/base/own-lists'
import { toInternal } from '../morphology/letters'
import { norm } from './document-words'

const words = ownList('mavren.userDict', entries => entries.filter(word => typeof word === 'string'))
const ignored = new Set<string>()
let known: { list: readonly string[]; words: ReadonlySet<string> } | undefined

/** Asked for every word of a document. */
function keptWords(): ReadonlySet<string> {
  const list = words.now()
  if (known?.list !== list) known = { list, words: new Set(list.map(toInternal)) }
  return known.words
}

/** A word is known in each alphabet, whichever it was taught in. */
export function isPersonal(key: string): boolean {
  const kept = keptWords()
  if (kept.size + ignored.size === 0) return false
  const word = toInternal(key)
  return kept.has(word) || ignored.has(word)
}

export const personalWordCount = (): number => keptWords().size

let changes = 0

/** How often this window has changed them. */
export const personalChanges = (): number => changes

export function addToDict(word: string): void {
  changes++
  words.change(list => [...new Set([...list, norm(word)])])
}

export function ignore(word: string): void {
  changes++
  ignored.add(toInternal(norm(word)))
}

export function clearPersonalWords(): void {
  changes++
  words.change(() => [])
}

/** Takes over what other windows add or clear. */
export const followOtherWindows = words.follow
