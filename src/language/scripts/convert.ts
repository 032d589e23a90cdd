// Conversion of texts between alphabets. The text service is asked first where there is one; whenever it
// can't be asked, stays silent, refuses or answers something else, the built-in rules do the whole work, so
// a conversion always completes. To and from the new alphabet only the built-in rules are used.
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

export async function convert(text: string, target: Target): Promise<{ text: string; via: Via }> {
  if (text.trim() === '') return { text, via: 'local' }
  const former = formerText(text, target)
  const turned =
    former === undefined ? await convertAnew(text, target) : { text: former, via: 'local' as const }
  rememberTurned([text], [turned.text], target)
  return turned
}

async function convertAnew(text: string, target: Target): Promise<{ text: string; via: Via }> {
  await loadToken()
  if (target !== 'new' && target !== 'old' && canAsk()) {
    try {
      return { text: await askInPieces(forService(text, target), target), via: 'api' }
    } catch (error) {
      warn(error)
    }
  }
  return { text: convertLocally(text, target), via: 'local' }
}

export async function convertMany(
  texts: readonly string[],
  target: Target,
): Promise<{ texts: string[]; via: Via }> {
  const former = texts.map(text => formerText(text, target))
  const others = texts.filter((_, at) => former[at] === undefined)
  const { texts: anew, via } = await convertManyAnew(others, target)
  let next = 0
  const turned = former.map(text => text ?? anew[next++] ?? '')
  rememberTurned(texts, turned, target)
  return { texts: turned, via }
}

async function convertManyAnew(
  texts: readonly string[],
  target: Target,
): Promise<{ texts: string[]; via: Via }> {
  await loadToken()
  if (texts.length > 0 && target !== 'new' && target !== 'old' && canAsk()) {
    try {
      return { texts: await askForMany(texts, target), via: 'api' }
    } catch (error) {
      warn(error)
    }
  }
  return { texts: texts.map(text => convertLocally(text, target)), via: 'local' }
}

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
