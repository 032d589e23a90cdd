// Several letters of one alphabet can be one of another: Быков and Биков are both Bikov. So a text that comes back as it
// was turned gets the letters that it had; what was written anew meanwhile goes by the rules.
import { latinAlphabetOf } from '../text-language'
import { isCyrillic } from './latin-cyrillic'
import type { Target } from './target'

type Alphabet = Exclude<Target, 'old'>

const alphabetAfter = (target: Target): Alphabet => (target === 'old' ? 'lat' : target)
const alphabetOf = (text: string): Alphabet => (isCyrillic(text) ? 'cyr' : (latinAlphabetOf(text) ?? 'lat'))

type Spellings = { [Name in Alphabet]?: string }

/** How texts that were turned are written in the alphabets that they had before. */
const spellings = new Map<string, Spellings>()

/** The text as it was in the alphabet to which it goes back. */
export function formerText(text: string, target: Target): string | undefined {
  const known = spellings.get(text)
  const former = known?.[alphabetAfter(target)]
  // Whoever asks once more wants it turned.
  if (known && former === text) delete known[alphabetAfter(target)]
  return former
}

/** Keeps in mind what texts were that were turned together. */
export function rememberTurned(texts: readonly string[], turned: readonly string[], target: Target): void {
  const changed = texts.filter((text, at) => text !== turned[at])
  const spoken = texts.filter(text => /\p{L}/u.test(text))
  /** Among texts that change, one that doesn't is foreign: a Samsung in a Cyrillic list. */
  const keepsForeign = 2 * changed.length > spoken.length
  const from = alphabetOf(changed.join(' ').slice(0, 2000))
  if (from === alphabetAfter(target)) return
  const letters = from === 'cyr' ? /[\u0400-\u04FF]/ : /[A-Za-z]/
  const formerOf = new Map<string, string>()
  const mixed = new Set<string>()
  texts.forEach((text, at) => {
    const now = turned[at] ?? text
    if (now === text && !(keepsForeign && /\p{L}/u.test(text))) return
    if ((formerOf.get(now) ?? text) !== text) mixed.add(now)
    formerOf.set(now, text)
  })
  for (const [now, text] of formerOf) {
    // A Latin line among Cyrillic ones may be turned too, and was never Cyrillic.
    const own = now === text || letters.test(text) ? from : alphabetOf(text)
    // Цирк and сирк are both sirk: nobody knows any more which of them this was.
    if (mixed.has(now)) spellings.delete(now)
    else spellings.set(now, { ...spellings.get(text), [own]: text })
  }
}

/** A text that was turned several times; `turn` knows the rules. */
export function turnedInOrder(
  text: string,
  targets: readonly Target[],
  turn: (text: string, target: Target) => string,
): string {
  const known: Spellings = {}
  return targets.reduce((now, target, at) => {
    if (at === 0) known[alphabetOf(text)] = text
    const next = (at > 0 && known[alphabetAfter(target)]) || turn(now, target)
    known[alphabetAfter(target)] = next
    return next
  }, text)
}
