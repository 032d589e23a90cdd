// Conversion of texts between alphabets. The text service is asked first where there is one; whenever it
// can't be asked, stays silent, refuses or answers something else, the built-in rules do the whole work, so
// a conversion always completes. To and from the new alphabet only the built-in rules are used.
import { createBreath, inTurns } from '../../shell/base/breath'
import { findForeignParts, foreignParts, type PlacedText } from '../foreign/judge'
import { ready } from '../spelling/speller'
import type { Stretch } from './addresses'
import { holdsKept } from './kept-text'
import { toCyrillic, toLatin } from './latin-cyrillic'
import { toNewAlphabet } from './new-alphabet'
import { fromNewAlphabet } from './new-letters'
import { cutPieces, inBatches, trimmed } from './service-pieces'
import type { Target } from './target'
import { canRequest, getToken, isRecord, loadToken, request } from './text-service'
import { formerText, rememberTurned } from './way-back'

export type { Target } from './target'

export type Via = 'api' | 'local'

/** The longest text that the service takes in one piece. */
const maxPiece = 950
/** The longest sum of texts joined for one request. */
const maxBatch = 900
/** Counted for the sign between two joined texts. */
const separatorLength = 10

const separator = (index: number) => `\n⁂${index}⁂\n`
const anySeparator = /\s*⁂\d+⁂\s*/

const rules: Readonly<Record<Target, (text: string) => string>> = {
  cyr: toCyrillic,
  lat: toLatin,
  new: toNewAlphabet,
  old: fromNewAlphabet,
}

/** One text by the built-in rules alone. */
export const convertLocally = (text: string, target: Target): string => (rules[target] ?? toLatin)(text)

const canAsk = () => getToken() !== '' && canRequest() && globalThis.navigator?.onLine !== false

function warn(error: unknown): void {
  console.warn('The text service failed; the built-in rules were used:', error)
}

/** The service reads the current Latin alphabet, not the new one. */
const forService = (text: string, target: Target) => (target === 'cyr' ? fromNewAlphabet(text) : text)

/** What became of texts. */
export interface Converted {
  readonly texts: string[]
  /** Who converted: the text service ("api") or the built-in rules. */
  readonly via: Via
  /** Which texts are wholly in another language, and so keep their letters. */
  readonly foreign: readonly boolean[]
  /** Whether anything in another language was left as it is. */
  readonly keepsForeign: boolean
}

export async function convert(text: string, target: Target): Promise<{ text: string; via: Via }> {
  const { texts, via } = await convertMany([text], target)
  return { text: texts[0] ?? text, via }
}

export async function convertMany(
  texts: readonly string[],
  target: Target,
): Promise<{ texts: string[]; via: Via }> {
  const { texts: turned, via } = await convertTogether(
    texts.map(text => ({ text })),
    target,
  )
  return { texts: turned, via }
}

export interface Conversion {
  /** Also what is in another language. */
  readonly all?: boolean
  /** Changes letters of Uzbek texts that don't go by their sound, one for one, before all others. */
  readonly ready?: ((text: string) => string) | undefined
}

/** Converts texts that stand together; what is in another language in them stays. */
export async function convertTogether(
  placed: readonly PlacedText[],
  target: Target,
  { all = false, ready = text => text }: Conversion = {},
): Promise<Converted> {
  const sent = placed.map(({ text }) => text)
  const stretches = all || !sent.some(hasLetters) ? [] : await foreignPartsIn(placed)
  /** Of each text its parts by turns: Uzbek, foreign, Uzbek and so on. */
  const parts = sent.map((text, at) => partsOf(text, stretches[at] ?? []))
  const foreign = parts.map((own, at) => hasLetters(sent[at] ?? '') && !own.some(isUzbekPart))
  const former = sent.map((text, at) => {
    const known = foreign[at] ? text : formerText(text, target)
    return all && known === text ? undefined : known
  })
  const anew = parts.filter((_, at) => former[at] === undefined)
  const { texts: answers, via } = await convertParts(
    anew.flatMap(own => own.filter((_, at) => at % 2 === 0).map(ready)),
    target,
  )
  let next = 0
  const turnParts = (own: readonly string[]) =>
    own.map((part, at) => (at % 2 ? part : (answers[next++] ?? part))).join('')
  const turned = parts.map((own, at) => former[at] ?? turnParts(own))
  rememberTurned(sent, turned, target)
  return { texts: turned, via, foreign, keepsForeign: stretches.some(({ length }) => length > 0) }
}

const hasLetters = (text: string): boolean => /\p{L}/u.test(text)
const isUzbekPart = (part: string, at: number): boolean => at % 2 === 0 && hasLetters(part)

async function foreignPartsIn(texts: readonly PlacedText[]): Promise<Stretch[][]> {
  await ready()
  return inTurns(findForeignParts(texts), createBreath())
}

function partsOf(text: string, foreign: readonly Stretch[]): string[] {
  const ends = [0, ...foreign.flat(), text.length]
  return ends.slice(1).map((end, at) => text.slice(ends[at], end))
}

/** The same by the built-in rules and the dictionary as far as it is loaded. */
export function convertAtOnce(text: string, target: Target): string {
  const parts = partsOf(text, foreignParts([{ text }])[0] ?? [])
  return parts.map((part, at) => (at % 2 ? part : convertLocally(part, target))).join('')
}

async function convertParts(
  texts: readonly string[],
  target: Target,
): Promise<{ texts: string[]; via: Via }> {
  await loadToken()
  if (texts.some(text => text.trim()) && target !== 'new' && target !== 'old' && canAsk()) {
    try {
      const answers = await askForMany(texts, target)
      return { texts: texts.map((text, at) => wordForWord(text, answers[at] ?? '', target)), via: 'api' }
    } catch (error) {
      warn(error)
    }
  }
  return { texts: texts.map(text => convertLocally(text, target)), via: 'local' }
}

const wordsIn = (text: string): number => text.match(/[^\s\u2011-]+/g)?.length ?? 0

/** Formatting stays on its words: where the service joined or split some, the built-in rules do the text. */
const wordForWord = (text: string, answer: string, target: Target): string =>
  wordsIn(text) === wordsIn(answer) ? answer : convertLocally(text, target)

// ---- The service's part

async function ask(text: string, target: Target): Promise<string | undefined> {
  const answer = await request(target === 'cyr' ? 'cyrillic' : 'latin', text)
  const converted = typeof answer === 'string' ? answer : isRecord(answer) ? answer['data'] : undefined
  return typeof converted === 'string' && converted !== '' ? converted : undefined
}

async function askInPieces(text: string, target: Target): Promise<string> {
  let result = ''
  for (const piece of cutPieces(text, maxPiece)) {
    const { core, restore } = trimmed(piece)
    // The service would change addresses too. And a piece is never replaced by nothing.
    if (holdsKept(core)) result += convertLocally(piece, target)
    else result += core ? restore((await ask(core, target)) ?? core) : piece
  }
  return result
}

async function askForMany(texts: readonly string[], target: Target): Promise<string[]> {
  const results = texts.map(text => (holdsKept(text) ? convertLocally : forService)(text, target))
  const sourceLetter = target === 'cyr' ? /[A-Za-z]/ : /[\u0400-\u04FF]/
  const items = results
    .map((text, index) => ({ index, ...trimmed(text) }))
    .filter(({ core, index }) => sourceLetter.test(core) && !holdsKept(texts[index] ?? ''))
  for (const batch of inBatches(items, ({ core }) => core.length, maxBatch, separatorLength)) {
    const [first] = batch
    const converted =
      first && first.core.length > maxBatch
        ? [await askForLong(first.core, target)]
        : await askForBatch(
            batch.map(({ core }) => core),
            target,
          )
    for (const [at, { index, restore }] of batch.entries()) results[index] = restore(converted[at] ?? '')
  }
  return results
}

async function askForBatch(cores: readonly string[], target: Target): Promise<string[]> {
  const joined = cores.map((core, index) => (index > 0 ? separator(index) : '') + core).join('')
  const parts = (await ask(joined, target))?.split(anySeparator) ?? []
  if (parts.length !== cores.length) throw new Error(`${parts.length} answers for ${cores.length} texts`)
  return parts
}

/** A long text that fails is left to the built-in rules alone, unless the service has gone silent for all. */
async function askForLong(core: string, target: Target): Promise<string> {
  try {
    return await askInPieces(core, target)
  } catch (error) {
    if (isRecord(error) && error['code'] === 'TIMEOUT') throw error
    warn(error)
    return convertLocally(core, target)
  }
}
